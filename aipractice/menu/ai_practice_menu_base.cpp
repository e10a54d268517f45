/*
 * Builds the screen that both menus share, starts games from their cards and pays out the rewards
 * of a completed game. scheduleStarAndBadges() spaces the rewards out in time, and each goes
 * through fly() from the card's box to the title bar, where its own callback plays the sound and
 * updates the bar. The badge count takes part in this: initMenu() sets it lower than the
 * manager's, and the landings bring it back up.
 */
#include "aipractice/menu/ai_practice_menu_base.h"

#include "aipractice/ai_art.h"
#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "audio/game_sound_manager.h"
#include "audio/play_sound.h"
#include "foundation/analytics.h"
#include "foundation/format_text.h"
#include "menus/bars/title_bar2.h"
#include "rewards/counter_flight.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "ui/skeleton_steps.h"
#include "ui/text/vesk_label_v2.h"

bool AIPracticeMenuBase::initMenu(const std::string& screenName, Color background)
{
    if (!VeskLayer::init()) return false;
    screenName_ = screenName;
    addChild(ColorLayer::create(background));
    titleBar_ = TitleBar2::create();
    titleBar_->drawWithState(TitleBar2::AIPractice, [this] { backKeyPressed(); });
    addChild(titleBar_, titleBarZ);

    // The last game's are counted as they land.
    for (const auto* badge : manager()->getBadgeAll()) badgeCount_ += manager()->isBadgeActivated(badge->name);
    // With 12 active badges of which 2 are new, the bar starts at 10 and rewardBadgeAnimation()
    // takes it to 11 and 12. Without this the new ones would count twice.
    if (manager()->playInfo.completed) badgeCount_ -= int(manager()->playInfo.newBadges.size());
    showBadgeCount();
    return true;
}

void AIPracticeMenuBase::showBadgeCount()
{
    titleBar_->extensionLabel->changeText(formatText("{%d}/%zu", badgeCount_, manager()->getBadgeAll().size()));
}

void AIPracticeMenuBase::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen(screenName_, screenName_);
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::aiPractice);
}

void AIPracticeMenuBase::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    AudioManager::getInstance()->playBGM("music/bgm_ai_mode_select_screen.mp3", true);
}

void AIPracticeMenuBase::backKeyPressed()
{
    AppController::getInstance()->openMainMenu();
}

// --- Starting

void AIPracticeMenuBase::offer(AIPracticeCardBase* card)
{
    card->onStartPressed = [this, card](AIPracticeType type, AIOperationType operation) {
        // Reads and clears the flag in one step. It is shared by all cards that were offered, so a
        // second tap on this card or another one can't start a second game.
        if (!std::exchange(cardInputEnabled_, false)) return;
        card->setActive(false);
        playStartSound();
        AppController::getInstance()->startAIPractice(type, int(operation));
        // Without this no card of this menu could start a game again.
        runAfter(this, 1, [this] { cardInputEnabled_ = true; });
    };
}

void AIPracticeMenuBase::playStartSound()
{
    GameSoundManager::shared()->playGeneralSelectEffect();
}

bool AIPracticeMenuBase::repairTimedLevel(AIOperationType operation)
{
    // Level 0 stands for no timed level yet. A level above it is left alone, so the child's
    // progress isn't reset.
    if (manager()->getBasicCompletedNum(operation) < 1 || manager()->getTimedPracticeLevel(operation) > 0) return false;
    manager()->initTimedPracticeLevel(operation);
    return true;
}

// --- Rewards

float AIPracticeMenuBase::scheduleStarAndBadges(AIPracticeCardBase* card, bool closesBox)
{
    const AIPracticeManager::Badges& badges = card->rewards.badges;
    // A star and two badges start at 0.2, 0.7 and 1.2 seconds, and the caller gets 1.7. Without
    // rewards it gets 0.2.
    float seconds = kBeforeRewards;
    // Runs only inside this method, so it may hold `seconds` by reference. The flights run after
    // the method has returned and therefore copy what they need.
    auto schedule = [&](std::function<void()> flight) {
        runAfter(card, seconds, std::move(flight));
        seconds += kEachReward;
    };
    // All stars fly as one picture that carries their number. It closes the box only if no badge
    // follows.
    if (card->rewards.stars > 0)
        schedule([=, this, isLast = badges.empty()] { rewardStarAnimation(card, closesBox && isLast); });
    for (const auto* badge : badges)
        schedule(
            [=, this, isLast = badge == badges.back()] { rewardBadgeAnimation(card, *badge, closesBox && isLast); });
    return seconds;
}

void AIPracticeMenuBase::fly(AIPracticeCardBase* card, Node* reward, Vec2 target, float scale,
                             std::function<void()> landed)
{
    constexpr Vec2 kRise{0, 120}, kHover{0, 100};
    // The footer must exist, so the card can't be a locked one. For a second reward this call
    // changes nothing, because the box is already in that state.
    card->footer->setBoxAnimation(CardFooter::RewardBoxState::unlock);
    Vec2 box = card->footer->getBoxWorldPos();
    // A world position is used as a position in the menu, which fits only while the menu stands
    // unscaled at the origin. The reward lies above the title bar, as it has to end on it.
    place(this, reward, box, anchor::middle, rewardZ)->setScale(scale / 2);
    // The reward grows to its full size while it rises, sinks a little, hovers and then flies.
    // `kept` holds the card until the reward has landed, because `landed` may still use its
    // footer.
    reward->runAction(
        act::sequence({ease::sineOut(act::spawn({act::moveTo(0.3f, box + kRise), act::scaleTo(0.3f, scale)})),
                       ease::sineIn(act::moveTo(0.1f, box + kHover)), act::delay(0.05f),
                       createCounterFlight(box, target, 0.4f, scale),
                       act::call([kept = Ref<Node>(card), landed] { landed(); }), act::removeSelf()}));
}

static void playArrivalSound()
{
    playSound("Sounds/UI_StarAdded.mp3");
}

void AIPracticeMenuBase::rewardStarAnimation(AIPracticeCardBase* card, bool closesBox)
{
    constexpr float kCountScale = 0.45f;
    Node* star = aiArt::createPicture("item_star_flying");
    place(star, aiArt::createStarCount(card->rewards.stars), getMiddle(star))->setScale(kCountScale);
    fly(card, star, titleBar_->getStarWorldPosition(), 1, [=, this] {
        playArrivalSound();
        titleBar_->enterStar();
        if (closesBox) card->footer->resetBottomBox();
    });
    // This comes during the rise of 0.3 seconds, thus before the star lands and enterStar() is
    // called.
    runAfter(star, 0.2f, [this] { titleBar_->starShowDown(); });
}

void AIPracticeMenuBase::rewardBadgeAnimation(AIPracticeCardBase* card, const AIPracticeManager::BadgeInfo& badge,
                                              bool closesBox)
{
    constexpr float kScale = 0.3f;
    Skeleton* figure = aiArt::createBadge(badge);
    figure->setAnimation(0, "idle", true);
    fly(card, figure, titleBar_->getMonsterWorldPosition(), kScale, [=, this] {
        playArrivalSound();
        titleBar_->enterMonsterItem();
        ++badgeCount_;
        showBadgeCount();
        if (closesBox) card->footer->resetBottomBox();
    });
}

Skeleton* AIPracticeMenuBase::createKey()
{
    Skeleton* key = aiArt::createFigure("levelmark_key");
    playThenLoop(key, 0, "enable", "idle");
    return key;
}
