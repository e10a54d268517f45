/*
 * Shows the practice menu with a tab and a list of cards for basic and for timed practice, and
 * plays the rewards of the game just finished. init builds the menu and opens the tab of the last
 * practice type; once the transition is over, the cards with rewards play them and the session is
 * reset. A blocker over the menu holds off touches while unlocking or rewards run, and the
 * callback at the end of each lifts it.
 */
#include "aipractice/ai_practice_scene_v2.h"

#include <algorithm>

#include "aipractice/ai_art.h"
#include "aipractice/menu/ai_practice_list_view.h"
#include "aipractice/menu/ai_practice_tab_item.h"
#include "audio/game_sound_manager.h"
#include "ui/place.h"
#include "ui/run_after.h"

static constexpr AIPracticeType kTypes[] = {AIPracticeType::basic, AIPracticeType::timed};

Scene* AIPracticeSceneV2::createScene()
{
    return createSceneWith(make<AIPracticeSceneV2>(), "AIPracticeSceneV2");
}

bool AIPracticeSceneV2::init()
{
    if (!initMenu("AIPracticeSceneV2", {255, 239, 204})) return false;
    createMenu();
    // Reads the type of the last game, which is still there because the session is reset only
    // after the transition. Without animation no unlocking is played.
    setPracticeMode(manager()->currentPracticeType, false);
    for (auto* card : getPracticeListView(AIPracticeType::basic)->cards) repairTimedLevel(card->operationType);
    return true;
}

void AIPracticeSceneV2::createMenu()
{
    constexpr Size kList = AIPracticeListView::kSize;
    constexpr float kTabHeight = 120, kDrop = 50, kNarrowShape = 1.4f, kNarrowWidth = 1976, kMargins = 72;
    Size window = getContentSize(), size(kList.width, kList.height + kTabHeight);
    Node* menu = place(this, Node::create(), getMiddle(this) - Vec2(0, kDrop));
    menu->setContentSize(size);
    // Windows narrower than 1.4 to 1 get a fixed room: 2048 by 1536 is 1.33 and takes 1976, while
    // 2000 by 1200 is 1.67 and takes 2000 - 72 = 1928. The menu is then shrunk to fit, but never
    // enlarged.
    float room = window.width / window.height < kNarrowShape ? kNarrowWidth : window.width - kMargins;
    menu->setScale(std::min(1.f, room / size.width));

    Vec2 corner(0, size.height);
    for (AIPracticeType type : kTypes) {
        // Tabs line up from the top left corner, each starting where the one before ends, and lie
        // behind the lists. Tabs and lists are both stored in the order of kTypes.
        auto* tab = tabs_.emplace_back(place(menu, AIPracticeTabItem::create(type), corner, anchor::topLeft, -1));
        tab->onTabSelected = [this](AIPracticeType pressed) { onTabPressed(pressed); };
        corner.x += tab->getContentSize().width;
        lists_.push_back(place(menu, AIPracticeListView::create(type), {}, anchor::bottomLeft));
    }
    blocker_ = place(this, Widget::create(), menu->getPosition(), anchor::middle, blockerZ);
    // Takes the unscaled size, which still covers the menu because its scale is at most 1.
    blocker_->setContentSize(size);
}

void AIPracticeSceneV2::setBlocker(bool enabled)
{
    blocker_->setTouchEnabled(enabled);
}

void AIPracticeSceneV2::playStartSound()
{
    GameSoundManager::shared()->stopAllEffects();
    AIPracticeMenuBase::playStartSound();
}

// --- Tabs

void AIPracticeSceneV2::setPracticeMode(AIPracticeType type, bool animated)
{
    currentType_ = type;
    // The hand points at the timed tab and would otherwise stay on after the switch.
    removeChildByName("guideHand");
    for (AIPracticeType each : kTypes) {
        getTabItem(each)->setSelected(each == type);
        getPracticeListView(each)->hide();
    }

    AIPracticeListView* list = getPracticeListView(type);
    // Looks at flags that onTabPressed clears right after this call, so the choice has to be made
    // here and captured.
    bool unlocks = animated && type == AIPracticeType::timed && manager()->getTimedUnlockAnimationCount() > 0;
    // Blocks touches before the list starts to show; they come back when the unlock animation
    // reports its end.
    setBlocker(unlocks);
    list->show(animated, [=, this] {
        if (unlocks) list->timedUnlockAnimationPlay([this] { setBlocker(false); });
    });
    for (auto* card : list->cards) offer(card);
}

void AIPracticeSceneV2::onTabPressed(AIPracticeType type)
{
    // Must run before the flags are cleared below, or the unlock animation would not play.
    setPracticeMode(type, true);
    aiArt::playSound("sfx_tab");
    for (auto* card : getPracticeListView(type)->cards)
        if (card->isUnlockAnimationEnabled()) manager()->setUnlockAnimationEnabled(card->operationType, false);
}

void AIPracticeSceneV2::showGuideHand()
{
    if (currentType_ == AIPracticeType::timed || !manager()->isGuideHandEnabled()) return;
    // Cleared as soon as the hand is shown, so a child sees it once.
    manager()->setGuideHandEnabled(false);
    Skeleton* hand = aiArt::createFigure("hand_guide");
    hand->setName("guideHand");
    hand->setAnimation(0, "idle", true);
    place(this, hand, getTabItem(AIPracticeType::timed)->getCenterWorldPos(), anchor::middle, guideHandZ);
}

// --- After a game

void AIPracticeSceneV2::onEnterTransitionDidFinish()
{
    AIPracticeMenuBase::onEnterTransitionDidFinish();
    const AIPracticeManager::PlayInfo& game = manager()->playInfo;
    AIPracticeTabItem* timedTab = getTabItem(AIPracticeType::timed);
    // A game that unlocked timed practice has already set its flag, but its key has yet to fly.
    // With two flags set, one of them new, the tab shows 1 and the key's arrival makes it 2.
    if (currentType_ == AIPracticeType::basic) // but for the one that the key is about to bring
        timedTab->setBadgeCount(manager()->getTimedUnlockAnimationCount() - game.timedUnlocked);
    if (timedTab->getBadgeCount() > 0) showGuideHand();

    for (auto* card : getPracticeListView(currentType_)->cards)
        if (game.completed && card->rewards.any()) playRewards(card);
    // Comes last because `game` refers to playInfo itself, which this empties.
    manager()->resetSessionInfo();
}

void AIPracticeSceneV2::playRewards(AIPracticeCardBase* card)
{
    setBlocker(true);
    // From here `seconds` is the delay before the next step: stars and badges first, then the key
    // if there is one, and the rings at the end.
    float seconds = scheduleStarAndBadges(card, true);
    if (card->rewards.key) {
        runAfter(card, seconds, [=, this] { rewardKeyItemAnimation(card); });
        seconds += kEachReward;
    }
    if (card->rewards.fillBox()) seconds += kLastFlight;
    // The last step also lifts the blocker, so its delay has to cover everything scheduled before.
    runAfter(card, seconds, [=, this] { card->ringUpdate([this] { setBlocker(false); }); });
}

void AIPracticeSceneV2::rewardKeyItemAnimation(AIPracticeCardBase* card)
{
    AIPracticeTabItem* tab = getTabItem(AIPracticeType::timed);
    fly(card, createKey(), tab->getBadgeWorldPos(), 1, [=, this] {
        // Adds the badge that was held back when the menu opened. The hand follows once the count
        // is done, unless it has been shown before or the timed tab is open.
        tab->addBadgeCount([this] { showGuideHand(); });
        card->footer->resetBottomBox();
    });
}
