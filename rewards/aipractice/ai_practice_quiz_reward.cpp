/*
 * Hands out the rewards of a finished AI practice one by one, with or without a treasure box.
 * init() notes what is due, show() plays the opening, and its end brings the first item. present()
 * puts an item up and sets ready_ when its entry has played; a tap then reaches onClicked(), which
 * uses ready_ up and lets showNext() choose between the remaining badges, the key, the review and
 * hide(). With a box a tap anywhere counts, without one each item carries its own button. The
 * background's closing animation leads to the survey or ends the game.
 */
#include "rewards/aipractice/ai_practice_quiz_reward.h"

#include <utility>

#include "aipractice/ai_art.h"
#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "rewards/aipractice/ai_practice_quiz_survey_scene.h"
#include "rewards/aipractice/reward_items.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"

using enum AIPracticeBadgeCategory;

// The outer loop runs over the categories, so their list sets the order: inFirstTry and
// timedFinish, earned in that order, come out as timedFinish, inFirstTry. Badges of one category
// keep the session's order. A category missing from the list of the session's type drops its
// badges, so a new one must be entered here.
static AIPracticeManager::Badges sortBadges(const AIPracticeManager::PlayInfo& session)
{
    static const std::vector basic{basicFinish, basicMulFinish, basicDivFinish, inFirstTry};
    static const std::vector timed{timedFinish,     timedMulFinish,  timedDivFinish, timedSpecial,
                                   timedMulSpecial, timedDivSpecial, inFirstTry};
    AIPracticeManager::Badges badges;
    for (auto category : session.practiceType == AIPracticeType::timed ? timed : basic)
        for (const auto* badge : session.newBadges)
            if (badge->category == category) badges.push_back(badge);
    return badges;
}

bool AIPracticeQuizReward::isSpecialBadge(AIPracticeBadgeCategory category)
{
    // Rests on the order in which the enum is declared: timedSpecial and whatever follows it count
    // as special. Moving or inserting values there changes the result.
    return category >= timedSpecial;
}

bool AIPracticeQuizReward::init(bool withBox)
{
    constexpr int kBehind = -2;
    this->withBox_ = withBox;
    badges_ = sortBadges(session_);
    keyDue_ = session_.timedUnlocked;
    // Stars alone need no review, and without a box there is none at all. Like keyDue_, this is
    // cleared when its turn comes, which is why the review asks session_.timedUnlocked about the
    // key.
    reviewDue_ = withBox && (keyDue_ || !badges_.empty());

    setName("rewards");
    setContentSize(Director::getInstance()->getWinSize());
    auto addFigure = [this](const std::string& name) {
        Skeleton* figure = place(this, aiArt::createFigure(name, "ai_rewardbox"), getMiddle(this));
        figure->setVisible(false);
        return figure;
    };
    background_ = addFigure("rewardbox_bg");
    // box_ and boxEffect_ stay null from here on, so code for both cases has to check for them or
    // for withBox_.
    if (!withBox) return true;

    box_ = addFigure("rewardbox_ani");
    boxEffect_ = addFigure("rewardbox_fx");
    // Fills the whole view behind the figures and turns a tap anywhere into onClicked().
    auto* anywhere = place(this, VeskControl::create(), getMiddle(this), anchor::middle, kBehind);
    anywhere->setContentSize(getContentSize());
    anywhere->touchUpInsideBlock = [this] { onClicked(); };
    return true;
}

void AIPracticeQuizReward::show()
{
    for (Skeleton* figure : {background_, box_, boxEffect_})
        if (figure) figure->setVisible(true);
    AudioManager::getInstance()->playBGM("Sounds/aipractice/se_treasurebox_idle.mp3", true);
    if (withBox_) {
        playThenLoop(background_, 0, "start", "idle");
        playOnce(box_, 1, session_.practiceType == AIPracticeType::timed ? "start2" : "start",
                 [this] { session_.starsEarned > 0 ? getStarItem() : showNext(); });
        playOnce(boxEffect_, 0, "start", [this] { boxEffect_->setVisible(false); });
        aiArt::playSound("se_treasurebox_open");
    } else {
        // Badges are handed out before the key, so their skin wins when both are due; getKeyItem()
        // changes it later.
        background_->setSkin(!badges_.empty() ? "badge" : keyDue_ ? "key" : "normal");
        // Without a box the pattern holds track 0 and the entry plays on track 1, which is why
        // hide() ends that case on track 1.
        background_->setAnimation(0, "pattern_track", true);
        playThenLoop(background_, 1, "start_nobox", "idle_nobox", [this] { showNext(); });
    }
}

void AIPracticeQuizReward::onClicked()
{
    // Reading the flag also clears it, so a second tap does nothing until the next item has
    // finished its entry.
    if (std::exchange(ready_, false)) showNext();
}

void AIPracticeQuizReward::showNext()
{
    // Each call takes one thing and marks it as taken. With a box, two badges and a key, the calls
    // give badge, badge, key, review and then hide().
    if (nextBadge_ < badges_.size())
        getBadgeItem(*badges_[nextBadge_++]);
    else if (std::exchange(keyDue_, false))
        getKeyItem();
    else if (std::exchange(reviewDue_, false))
        reviewItemAll();
    else
        hide();
}

// --- One at a time

void AIPracticeQuizReward::getStarItem()
{
    moveBox(badges_.empty());
    bool timed = session_.practiceType == AIPracticeType::timed;
    present(rewardItems::createGetStarItem(session_.starsEarned, timed), "get_star", "get_star_loop", "se_reward1");
}

void AIPracticeQuizReward::getBadgeItem(const AIPracticeManager::BadgeInfo& badge)
{
    Skeleton* item = rewardItems::createGetBadgeItem(badge);
    if (!withBox_) {
        background_->setSkin("badge");
        return present(item, "get_item_nobox", "get_item_nobox_loop", "se_reward2");
    }
    // showNext() has already moved nextBadge_ on, so it equals the size during the last badge.
    // With two badges and a key due, the second badge finds 2 == 2 but keyDue_ still set, and the
    // box's last move is left to the key.
    moveBox(nextBadge_ == badges_.size() && !keyDue_);
    if (isSpecialBadge(badge.category))
        present(item, "get_item_special", "get_item_loop", "se_reward3");
    else
        present(item, "get_item", "get_item_loop", "se_reward2");
}

void AIPracticeQuizReward::getKeyItem()
{
    withBox_ ? moveBox(true) : background_->setSkin("key");
    std::string entry = withBox_ ? "get_key" : "get_key_nobox";
    present(rewardItems::createGetKeyItem(withBox_), entry, entry + "_loop", "se_reward1");
}

void AIPracticeQuizReward::present(Skeleton* item, const std::string& entry, const std::string& loop,
                                   const std::string& sound)
{
    takeItemOff();
    currentItem_ = place(this, item, getMiddle(this));
    VeskShiftButtonCC* button = withBox_ ? nullptr : createConfirmButton();
    // The button hangs on the item, so takeItemOff() removes both together.
    if (button) rewardItems::attach(item, "attachpoint_btn", button);
    // Neither ready_ nor the button is on before the entry has ended, so an item cannot be skipped
    // while it appears.
    playThenLoop(item, 0, entry, loop, [this, button] {
        ready_ = true;
        if (button) button->setEnabled(true);
    });
    aiArt::playSound(sound);
}

// Works on box_ without a check, so call it only when there is a box. The last item clears the
// effect on track 0 and leaves the box in "get_last_loop"; earlier ones let it return to "idle"
// for the next.
void AIPracticeQuizReward::moveBox(bool isLast)
{
    if (isLast) {
        box_->clearTrack(0);
        playThenLoop(box_, 1, "get_last", "get_last_loop");
    } else {
        box_->setAnimation(0, "track_effect", true);
        playThenLoop(box_, 1, "get", "idle");
    }
}

VeskShiftButtonCC* AIPracticeQuizReward::createConfirmButton()
{
    constexpr Size kSize{574, 216};
    constexpr Color kFace{255, 217, 47};
    constexpr float kBorder = 10, kDepth = 6, kFontSize = 100;
    auto* button = VeskShiftButtonCC::create(kSize, kBorder, kDepth, kFace, palette::darkInk, palette::ink);
    button->setTitle(getAppText("[button]OK_childview"), VeskFontManager::getInstance()->getVeskSemiBoldFontName(),
                     kFontSize, palette::ink);
    button->setName("confirmItem");
    button->setCascadeOpacity(true);
    button->setEnabled(false);
    button->addPressedCallback([this, button] {
        // Disabled before the step is taken, so one item's button cannot fire twice.
        button->setEnabled(false);
        onClicked();
    });
    return button;
}

void AIPracticeQuizReward::takeItemOff()
{
    // The pointer is cleared along with the removal, so a later call does not touch an item that
    // is gone.
    removeChild(std::exchange(currentItem_, nullptr));
}

// --- All in a row, and the end

void AIPracticeQuizReward::reviewItemAll()
{
    constexpr float kEach = 0.1f;
    removeChild(std::exchange(boxEffect_, nullptr));
    takeItemOff();
    review_ =
        place(this, rewardItems::createReview(session_.starsEarned, badges_, session_.timedUnlocked), getMiddle(this));
    review_->setName("review");

    const auto& holders = review_->getChildren();
    for (size_t i = 0; i < holders.size(); ++i) {
        holders[i]->setScale(0);
        // Each holder starts 0.1 seconds after the one before and takes 0.35 to pop up. With
        // three, the last starts at 0.2 and ends at 0.55; only its end sets ready_, so the review
        // cannot be tapped away earlier.
        holders[i]->runAction(
            act::sequence({act::delay(kEach * float(i)), ease::sineIn(act::scaleTo(0.25f, 1.2f)),
                           ease::sineOut(act::scaleTo(0.1f, 1)),
                           act::call([this, isLast = i + 1 == holders.size()] { ready_ = isLast; })}));
    }
    aiArt::playSound("se_result_window");
}

void AIPracticeQuizReward::hide()
{
    constexpr float kFadeSeconds = 0.4f;
    if (box_) {
        box_->clearTracks();
        playOnce(box_, 1, "end");
        VeskUtil::setCascadeOpacityEnabledAll(box_);
        box_->runAction(act::fadeOut(kFadeSeconds)); // its light has no end of its own
    }
    if (badges_.empty())
        takeItemOff();
    else if (review_)
        for (const auto& holder : review_->getChildren())
            holder->runAction(
                act::sequence({ease::sineIn(act::scaleTo(0.1f, 1.2f)), ease::sineOut(act::scaleTo(0.25f, 0))}));
    // The track must be the one show() used for the entry. Only the end of this animation leads
    // on; ready_ is not set again, so taps meanwhile have no effect.
    playOnce(background_, withBox_ ? 0 : 1, withBox_ ? "end" : "end_nobox", [this] { hideCompleted(); });
}

void AIPracticeQuizReward::hideCompleted()
{
    // A survey that is due takes over here, and the music and the game's completion are then left
    // alone.
    if (AIPracticeQuizSurveyScene::showIfDue()) return;
    AudioManager::getInstance()->stopBGM();
    AppController::getInstance()->handleGameComplete();
}
