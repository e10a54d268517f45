/*
 * Plays the gauge and then hands over a prize, as a chain of callbacks. init reads the manager's
 * session results, onShown starts the filling, and updateGauge and onSegmentFilled take turns
 * until gaugeSteps_ is used up. gaugeAnimationFinished then clears the content and picks the
 * trophy, the stars or a plain close. The prize is already booked in the manager by then, so the
 * counter starts from the old number and catches up when the prize lands.
 */
#include "thinking/popups/thinking_reward_popup.h"

#include "audio/halvo_game_sound_manager.h"
#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "menus/bars/title_bar2.h"
#include "rewards/counter_flight.h"
#include "thinking/thinking_art.h"
#include "thinking/thinking_star_counter.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

using namespace Thinking;

static constexpr int kSegments = ThinkingManager::kGaugeFull / ThinkingManager::kGaugeStep;
static constexpr Size kCheckButton{720, 200};
static constexpr float kCheckY = 316, kTitleAboveMiddle = 340, kLastLook = 1;

static std::string getFill(int segment)
{
    return "fill_" + std::to_string(segment);
}

bool ThinkingRewardPopup::init(Node* parent, TitleBar2* bar, bool missedTrophies)
{
    bar_ = bar;
    if (!initWithContent(parent, Node::create())) return false;
    content_->setContentSize(getContentSize());
    content_->setLocalZOrder(10);
    setName("reward");

    const auto* manager = ThinkingManager::getInstance();
    auto trophies = missedTrophies ? manager->getMissedTrophies() : manager->newTrophies;
    // The pointer leads into the manager's own table, so it outlives this local list. Of several
    // trophies the one with the lowest order is shown.
    if (!trophies.empty()) trophy_ = std::ranges::min(trophies, {}, &ThinkingManager::TrophyInfo::order);
    rewardDue_ = missedTrophies || manager->gaugeFullReached;
    gaugeSteps_ = kSegments;
    if (!missedTrophies) {
        int now = manager->getNumThinkingGauge(), before = now - manager->sessionGaugeGain;
        // Dividing before subtracting counts the steps crossed, not the points gained. With a step
        // of 2 and 5 segments, going from 9 to 11 points gives 5 - 4 = 1 step, and 4 % 5 = 4
        // segments are full at the start.
        gaugeSteps_ = now / ThinkingManager::kGaugeStep - before / ThinkingManager::kGaugeStep;
        fillIndex_ = before / ThinkingManager::kGaugeStep % kSegments;
        bonusStars_ = manager->bonusStars;
    }

    gauge_ = place(content_, createSkeleton("think_gauge", "gauge_popup"), getMiddle(this));
    showEmptySegment(fillIndex_ + 1);
    speedBar_ = place(content_, createSkeleton("think_speed_bar", "gauge_popup"), getMiddle(this));
    speedBar_->setAnimation(0, "basic", true);
    return true;
}

// --- The gauge

void ThinkingRewardPopup::showEmptySegment(int segment)
{
    // A time scale of 0 holds the skeleton at the start of this animation. It stays frozen until
    // the scale is set back to 1, as onShown does.
    gauge_->setAnimation(0, getFill(segment), false);
    gauge_->setTimeScale(0);
}

void ThinkingRewardPopup::onShown()
{
    if (gaugeSteps_ < 1) return close();
    gauge_->setTimeScale(1);
    updateGauge();
}

void ThinkingRewardPopup::updateGauge()
{
    // Runs from 1 to kSegments and wraps: with 5 segments, 4 becomes 5 and 5 becomes 1.
    fillIndex_ = fillIndex_ % kSegments + 1;
    --gaugeSteps_;
    playThinkingSound("sfx_gauge_0" + std::to_string(fillIndex_));
    playOnce(gauge_, 0, getFill(fillIndex_), [this] { onSegmentFilled(); });
}

void ThinkingRewardPopup::onSegmentFilled()
{
    if (fillIndex_ == kSegments) {
        playThinkingSound("sfx_gauge_down");
        auto emptied = [this] { onGaugeEmptied(); };
        // The first time, the end of the speed bar's charge leads on; in later rounds that bar is
        // already in its full loop, so the end of the gauge's own drain does. Just one of them may
        // call emptied, or the chain would run twice.
        if (std::exchange(chargePlayed_, true)) return playOnce(gauge_, 0, "fill_out", emptied);
        playOnce(gauge_, 0, "fill_out");
        return playThenLoop(speedBar_, 0, "charge", "full_idle", emptied);
    }
    if (gaugeSteps_ > 0) return updateGauge();
    gauge_->setAnimation(0, getFill(fillIndex_) + "_idle", true);
    runAfter(this, kLastLook, [this] { gaugeAnimationFinished(); });
}

void ThinkingRewardPopup::onGaugeEmptied()
{
    if (gaugeSteps_ > 0) return updateGauge();
    showEmptySegment(1);
    runAfter(this, kLastLook, [this] { gaugeAnimationFinished(); });
}

void ThinkingRewardPopup::gaugeAnimationFinished()
{
    // This takes away gauge_ and speedBar_, so neither may be used from here on.
    content_->removeAllChildren();
    if (rewardDue_ && trophy_) return showTrophyReward();
    if (rewardDue_ && bonusStars_ > 0) return showStarReward();
    close();
}

// --- The prize

void ThinkingRewardPopup::showStarReward()
{
    int stars = ThinkingManager::getInstance()->getNumThinkingStars();
    // The bonus is already in the total: with 42 stars and a bonus of 10 the counter starts at 32.
    auto* counter = ThinkingStarCounter::addTo(this, stars - bonusStars_, stars);
    counter->setPosition(counter->getPosition() + bar_->getStarWorldPosition() - counter->getStarInWorld());
    playThenLoop(place(content_, createSkeleton("star_popup", "think_star"), getMiddle(this)), 0, "appear", "idle");
    playOnce(place(content_, createSkeleton("star_add", "think_star"), getMiddle(this)), 0,
             "star_" + std::to_string(bonusStars_));
    playThinkingSound("sfx_neuron");
    addCheckButton({"star_bar", "think_star", "sfx_thinkstarbundle", 192, counter, counter->getStarInWorld(),
                    [=] { counter->show(stars); }});
}

void ThinkingRewardPopup::showTrophyReward()
{
    // Noted before the button is pressed, so a popup that ends early does not bring this trophy
    // back as a missed one.
    ThinkingManager::getInstance()->trophyRewardPlayed(trophy_->name);

    Node* counter = createPicture("topbar_reward_active");
    place(this, counter, convertToNodeSpace(bar_->getMonsterWorldPosition()));
    VeskLabelV2::Property style = getLineStyle(42, Color::white, 120);
    style.highlightColor = {255, 204, 36};
    // One is withheld because this trophy already counts as earned; the callback given to the
    // button shows the full number.
    VeskLabelV2* count = place(counter, createLabel(getTrophyCount(1), style), {90, getMiddle(counter).y + 3});
    count->setName("trophies");
    Vec2 target = convertToWorldSpace(counter->getPosition() + Vec2(getMiddle(counter).x - 63, -8));

    place(content_, createLineLabel(getAppText(trophy_->titleKey), 96, Color::white),
          getMiddle(this) + Vec2(0, kTitleAboveMiddle));
    Skeleton* trophy = place(content_, createSkeleton("badge/trophy_popup", "badge/think_trophy"), getMiddle(this));
    trophy->setSkin(trophy_->skinName);
    playThenLoop(trophy, 0, "appear", "idle");
    playThinkingSound("sfx_100percent");
    addCheckButton({"badge/trophy_bar", "badge/think_trophy", "sfx_trophy", 100, counter, target,
                    [count] { count->changeText(getTrophyCount()); }});
}

void ThinkingRewardPopup::addCheckButton(const Flight& flight)
{
    Button* check = place(content_, createStretchedButton("btn_tertiary_default", "btn_tertiary_pressed", kCheckButton),
                          {getMiddle(this).x, kCheckY});
    check->setName("check");
    place(check, createPicture("btn_check"), getMiddle(check));
    // The listener holds its own copy of flight, because the caller's object is gone by the time
    // of the press.
    shrinkWhilePressed(check, 0.94f, [=, this] {
        // A second press would send a second prize and close twice.
        check->setTouchEnabled(false);
        // Goes before fly, whose new sounds would otherwise be stopped as well.
        HalvoGameCommon::HalvoGameSoundManager::getInstance()->stopAllEffects();
        fly(flight);
        playThinkingSound("sfx_check");
    });
}

void ThinkingRewardPopup::fly(const Flight& flight)
{
    Skeleton* prize =
        place(content_, createSkeleton(flight.skeleton, flight.atlas), getMiddle(this) + Vec2(0, flight.aboveMiddle));
    prize->setAnimation(0, "move", true);
    auto land = [flight] {
        playSound("Sounds/UI_StarAdded.mp3");
        flight.counter->runAction(act::sequence(
            {ease::sineOut(act::scaleTo(0.06f, 0.8f)), ease::sineIn(act::scaleTo(0.06f, 1)), act::call(flight.count)}));
    };
    // The 0.8 second wait after landing covers the counter's 0.12 second bounce and leaves time to
    // read the new number.
    prize->runAction(
        act::sequence({createCounterFlight(prize->getPosition(), content_->convertToNodeSpace(flight.target), 0.5f),
                       act::hide(), act::call(land), act::delay(0.8f), act::call([this] { close(); })}));
    playThinkingSound(flight.sound);
}
