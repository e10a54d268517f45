/*
 * Runs the collection's screen: a menu of tabs on the left, and beside it either the monster cards
 * of one group or a page of awards. drawSelectedTab() is the centre, called at the start and after
 * each change of tab, and it replaces the content according to selectedTab_. The monsters' status
 * is read once in init() and serves cards and menu from then on. blocker_ is shared by all input
 * here: it swallows touches while a card turns or an award is opened, and its state doubles as the
 * busy flag.
 */
#include "rewards/monsters/collection.h"

#include <algorithm>

#include "aipractice/ai_practice_scene_v2.h"
#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "daily/daily_v2_manager.h"
#include "daily/level_map.h"
#include "daily/unit_map.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "menus/bars/title_bar2.h"
#include "rewards/monsters/award_page.h"
#include "rewards/monsters/card.h"
#include "rewards/monsters/collection_menu.h"
#include "thinking/thinking_practice_scene.h"
#include "ui/place.h"
#include "ui/popups/vesk_popup_view_cc.h"
#include "ui/run_after.h"
#include "ui/text/line_label.h"
#include "users/user_manager_cc.h"

namespace Monster
{

// The award page lies over the monsters' page, the blocker over both, and the title bar on top, so
// that going back works even while the rest is blocked.
enum { kAwardPageZ = 100, kBlockerZ = 998, kTitleBarZ };

Scene* Collection::createScene(int tab, int backViewType)
{
    Scene* scene = Scene::create();
    scene->addChild(make<Collection>(tab, backViewType));
    return scene;
}

std::string Collection::getTitle(int group)
{
    return group == 0 ? getAppText("[collection]mission")
                      : fillText(getAppText("[user]level_value"), {DailyV2Manager::getLevelName(group)});
}

bool Collection::init(int tab, int backViewType)
{
    if (!VeskLayer::init()) return false;
    setName("Collection");
    requestedTab_ = tab;
    // A negative tab, such as kOwnLevel, stands for the user's daily level. requestedTab_ keeps
    // the value as given, for the way back to the level map.
    selectedTab_ = tab >= 0 ? tab : UserManagerCC::getInstance()->getDailyLevel();
    backViewType_ = backViewType;
    list_ = MonsterStatusList::build();

    addChild(ColorLayer::create(kGround));
    auto* bar = TitleBar2::create();
    bar->drawWithState(TitleBar2::Collection, [this] { backKeyPressed(); });
    addChild(bar, kTitleBarZ);
    menu_ = make<CollectionMenu>();
    menu_->onTap = [this](int tapped) { tapTab(tapped); };
    addChild(menu_);
    // Covers the window but lets touches through until setBlocker(true).
    blocker_ = place(this, Widget::create(), {}, {0, 0}, kBlockerZ);
    blocker_->setContentSize(Director::getInstance()->getWinSize());

    // Must come last, since it uses list_ and menu_.
    drawSelectedTab();
    return true;
}

void Collection::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::monsterCollection);
}

void Collection::onExitTransitionDidStart()
{
    VeskLayer::onExitTransitionDidStart();
    stopAllActions();
    GameSoundManager::shared()->stopAllEffects();
}

void Collection::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

void Collection::backKeyPressed()
{
    auto* app = AppController::getInstance();
    auto* plan = DailyV2Manager::getInstance();
    // Where back leads was fixed when the scene was made and doesn't depend on the tabs visited
    // since.
    switch (backViewType_) {
    case MainMenu:
        return app->openMainMenu();
    case LevelMap:
        // The level is copied, so that the function doesn't need this layer when it is called.
        return app->replaceScene([level = requestedTab_] { return Daily::LevelMap::createScene(level); });
    case UnitMap:
        plan->prepareToMoveUnitMap(plan->currentUnit.level, plan->currentUnit);
        return app->replaceScene([] { return Daily::UnitMap::createScene(Daily::UnitMap::BackToLevelMap); });
    case AIPractice:
        return app->replaceScene(AIPracticeSceneV2::createScene);
    case BrainPower:
        return app->replaceScene(ThinkingPracticeScene::createScene);
    }
}

// --- Tabs

void Collection::setBlocker(bool on)
{
    blocker_->setTouchEnabled(on);
}

void Collection::tapTab(int tab)
{
    // A tap on the tab already shown would only build the same content again.
    if (blocker_->isTouchEnabled() || tab == selectedTab_) return;
    playSound("CommonSounds/se_number_key_01_03.mp3");
    selectedTab_ = tab;
    drawSelectedTab();
}

void Collection::drawSelectedTab()
{
    menu_->drawTabs(list_, selectedTab_);
    // Must be read before awardPage_ is cleared. Coming from the monsters, the new page slides in.
    // Between badges and trophies it stands in place at once while the old one slides out.
    bool slideIn = !awardPage_;
    // The page removes itself after sliding out, so the pointer is given up right here.
    if (awardPage_) std::exchange(awardPage_, nullptr)->hide();
    if (selectedTab_ == kBadgeTab)
        drawAwardContent(AwardKind::badges(), slideIn);
    else if (selectedTab_ == kTrophyTab)
        drawAwardContent(AwardKind::trophies(), slideIn);
    else
        drawRightContent();
}

// --- Monsters

// "3 / 10", with a bubble over it when none is missing.
static Node* createCount(int captured, int all)
{
    constexpr Rect kBubble{0, 0, 235, 77}, kStretches{54, 0, 55, 77};
    auto style = getLineStyle(120, Collection::kDull);
    style.highlightColor = Collection::kBright;
    Node* count = createLabel(formatText("{%d} / %d", captured, all), style);
    count->setName("count");
    // The braces above make the first number bright and leave the rest dull.
    if (captured < all) return count;

    auto* bubble =
        NineSlice::create("Menu/monster/image-monster-collection-catch-text-bubble.png", kStretches, kBubble);
    Node* note = place(bubble, createLineLabel(getAppText("[daily]Captured!"), 42, Collection::kGround, 300), {30, 46},
                       anchor::left);
    // The bubble is widened to fit the translated text, with 62 for both margins together.
    bubble->setContentSize({note->getBoundingBox().size.width + 62, kBubble.size.height});
    place(count, bubble, {-34, 80}, anchor::right);
    return count;
}

void Collection::drawRightContent()
{
    constexpr float kLeft = 335, kBarHeight = 165, kTitle = -134, kFirstRow = -529, kBelowLastRow = 346, kMargin = 124;
    constexpr Vec2 kStep{402, -620};
    Size window = Director::getInstance()->getWinSize(), size(window.width - kLeft, window.height - kBarHeight);
    if (monsterPage_) monsterPage_->removeFromParent();
    auto* page = place(this, ScrollView::create(), {kLeft, 0}, {0, 0});
    page->setName("cards");
    page->setContentSize(size);
    page->setScrollBarEnabled(false);
    monsterPage_ = page;

    // Laid out downwards from its top left corner
    auto* sheet = Node::create();
    place(sheet, createLineLabel(getTitle(selectedTab_), 120, kBright, 730), {0, kTitle}, anchor::left);
    // Two columns at least. On a window 1920 wide the page has 1585, and (1585 - 680 - 124) / 402
    // = 1.9 gives 1 + 2 = 3 columns.
    int columns = std::max(2, int((size.width - 2 * kCardSize.width - kMargin) / kStep.x) + 2), count = 0, captured = 0;
    float lastRow = kFirstRow;
    for (const MonsterStatus& status : list_.monsters) {
        if (status.group != selectedTab_) continue;
        // `count` is still the index of this card within the tab. With 3 columns, card 4 goes to
        // column 1 of row 1, at -529 - 620 = -1149.
        lastRow = kFirstRow + kStep.y * float(count / columns);
        place(sheet, createCard(status), {kCardSize.width / 2 + kStep.x * float(count % columns), lastRow});
        ++count;
        captured += status.captured;
    }
    // The right edge of the block, which is centred on the page and ends with the count. It allows
    // for one column more than there are cards, up to the full row, so that title and count have
    // room beside each other: with 3 columns, one card gives 340 + 402 = 742 and two or more give
    // 1144.
    float right = kCardSize.width + kStep.x * float(count == 0 ? columns - 1 : std::min(count, columns - 1));
    place(sheet, createCount(captured, count), {right, kTitle}, anchor::right);

    // 346 below the middle of the last row is 72 below its cards, as half a card is 274. Fewer
    // rows than fill the page still take its full height and hang from the top.
    float height = std::max(size.height, kBelowLastRow - lastRow);
    page->setInnerContainerSize({size.width, height});
    place(page, sheet, {(size.width - right) / 2, height});
}

// Takes a copy, so that `newest` can be set without touching the list. Cards of monsters not met
// and those of group 0 get no touch area and can't be turned.
Card* Collection::createCard(MonsterStatus status)
{
    status.newest = status.monsterId == list_.newestId;
    Card* card = Card::create();
    card->setName(status.monsterId);
    card->drawWithInfo(status);
    if (!status.met || status.group == 0) return card;

    // A child of the card itself and not of its content, so it survives each new drawing of the
    // card.
    auto* area = place(card, Widget::create(), getMiddle(card), anchor::middle, -1); // behind the link on its back
    area->setContentSize(kCardSize);
    area->setTouchEnabled(true);
    area->setClickListener([this, card](Widget*) { flipCard(card); });
    return card;
}

void Collection::flipCard(Card* card)
{
    // A little longer than the card's turn of 0.5 seconds, so no tab or link can be tapped before
    // the card has been drawn again.
    constexpr float kSeconds = 0.6f;
    setBlocker(true);
    card->flip();
    runAfter(this, kSeconds, [this] { setBlocker(false); });
}

// --- Badges and trophies

void Collection::drawAwardContent(const AwardKind& kind, bool slideIn)
{
    // The callback refers to `kind`, which may be done because both kinds live as long as the
    // program.
    awardPage_ = make<AwardPage>(kind, CollectionMenu::getHeightOf(kind.tab),
                                 [this, &kind](const std::string& name) { chooseAward(kind, name); });
    addChild(awardPage_, kAwardPageZ);
    awardPage_->show(slideIn);
}

// The blocker is on from the tap until the popup has closed, so tabs can't change and awardPage_
// is still the page the tap came from when `closed` runs. The name must be one from the kind's own
// list, as createPopup returns null for others.
void Collection::chooseAward(const AwardKind& kind, const std::string& name)
{
    constexpr float kDelay = 0.2f;
    if (blocker_->isTouchEnabled()) return;
    setBlocker(true);
    GameSoundManager::shared()->playGeneralSelectEffect();
    auto closed = [this, name] {
        awardPage_->markSeen(name);
        // Drawn again because the award just opened may have been the last new one.
        menu_->drawTabs(list_, selectedTab_);
        setBlocker(false);
    };
    runAfter(this, kDelay, [this, &kind, name, closed] { kind.createPopup(this, name)->show(this, true, closed); });
}

} // namespace Monster
