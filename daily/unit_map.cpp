#include "daily/unit_map.h"

#include <json/value.h>

#include "app/app_controller.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "daily/level_map.h"
#include "daily/notification.h"
#include "daily/shortcuts.h"
#include "daily/space.h"
#include "daily/tally.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/guides/click_hand.h"
#include "menus/bars/title_bar2.h"
#include "net/network_manager_cc.h"
#include "rewards/monsters/collection.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/run_after.h"
#include "ui/text/line_label.h"

namespace Daily
{
namespace
{
using ItemStatus = DailyV2Manager::ItemStatus;

enum { kLandZ = 1, kDebugZ, kSkipZ, kPillZ, kTitleZ, kHandZ = 2000 };
constexpr Vec2 kHandOnSpace{40, 120}, kTallyOnSpace{-120, -60};
constexpr float kTitleDrop = 82, kPathRadius = 30;

struct PathColors {
    Color cleared, open;
};
constexpr PathColors kPathColors[] = {{{145, 147, 139}, {204, 206, 196}}, {{99, 118, 40}, {159, 189, 64}},
                                      {{119, 96, 66}, {204, 171, 97}},    {{75, 128, 150}, {169, 187, 162}},
                                      {{156, 119, 53}, {226, 173, 77}},   {{94, 92, 136}, {191, 153, 220}}};

DailyV2Manager* plan()
{
    return DailyV2Manager::getInstance();
}
} // namespace

Scene* UnitMap::createScene(BackViewType backViewType)
{
    return createSceneWith(make<UnitMap>(backViewType), "UnitMap");
}

bool UnitMap::init(BackViewType backView)
{
    if (!VeskLayer::init()) return false;
    backViewType = backView;
    unit = plan()->currentUnit = plan()->getUnit();
    plan()->monsterResult = 0; // not from this visit
    theme = unit.status == UnitStatus::Captured ? 0 : getColorNumber(unit.level);
    landscape.emplace(unit, plan()->getItemV(unit.unitId).size());

    scrollView = place(this, ScrollView::create(), {}, anchor::bottomLeft, kLandZ);
    scrollView->setDirection(ScrollView::Direction::horizontal);
    scrollView->setScrollBarEnabled(false);
    scrollView->setContentSize(getContentSize());
    scrollView->setInnerContainerSize({landscape->getWidth(), getContentSize().height});
    landscape->drawSky(this);
    landscape->drawGround(scrollView);
    landscape->drawDecos(scrollView);
    scrollView->addChild(path = DrawNode::create(), Landscape::kPathZ);

    auto* hand = HalvoGameCommon::ClickHand::create();
    hand->startAnimation();
    hand->setName("hand");
    scrollView->addChild(clickHand = hand, kHandZ);

    drawTitle();
    if (isGuided()) drawSkipButton();
    if (AppController::getInstance()->showDebug()) drawDebugUI();
    drawItems();
    return true;
}

void UnitMap::onEnter()
{
    VeskLayer::onEnter();
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::none);
    if (plan()->monsterResult != 0) return showMonsterResult();
    if (std::exchange(wasEntered, true)) drawItems();
    if (!currentSpace) return;
    const auto& stop = currentSpace->getItem();
    if (DailyV2Manager::hasContinuousCrashInDailyStep(stop.gameName, stop.level)) skipCrashingGame();
}

void UnitMap::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::daily);
    if (isResting && plan()->takeGift()) getRandomReward([this] { tally->drawWithInfo(); }); // the map was left before
}

void UnitMap::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

void UnitMap::backKeyPressed()
{
    AppController::getInstance()->replaceScene([this] {
        return backViewType == BackToCollection
                   ? Monster::Collection::createScene(unit.level, Monster::Collection::MainMenu)
                   : LevelMap::createScene(plan()->shownLevel);
    });
}

// --- Around the landscape

void UnitMap::drawTitle()
{
    auto* bar = TitleBar2::create();
    bar->drawWithState(TitleBar2::DailyUnitMap, [this] { backKeyPressed(); });
    bar->extensionLabel->changeText(plan()->progressText);
    addChild(bar);

    std::string text = getAppText(unit.index == 0 ? "[user]level_tutorial" : "[user]level_unit");
    VeskUtil::replaceAll(text, "%s", DailyV2Manager::getLevelName(unit.level));
    VeskUtil::replaceAll(text, "%d", std::to_string(unit.index));
    float y = getContentSize().height - kTitleDrop;
    Node* title =
        createLineLabel(text, 70, {215, 238, 110}, 0, VeskFontManager::getInstance()->getVeskSemiBoldFontName());
    place(this, title, {215, y}, anchor::left, kTitleZ);
    place(this, RoundedRect::create({title->getContentSize().width + 170, 110}, 55, {0, 0, 0, 205}), {100, y},
          anchor::left, kPillZ);
}

void UnitMap::drawSkipButton()
{
    VeskPushButton::Property style;
    style.normalImage = getPicturePath("button-tutorial-skip-normal");
    style.activeImage = getPicturePath("button-tutorial-skip-touched");
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = 42;
    style.fontColor = Color::white;
    style.activeFontColor = {0, 0, 0, 128};
    auto* button = VeskPushButton::create();
    button->setName("skip");
    button->drawWithProperty(getAppText("[button]SKIP"), style, [this](std::string) {
        VeskAnalytics::trackEvent("vmTutorialSkip");
        endUnplayed(true);
    });
    place(this, button, {getContentSize().width - 194, 102}, anchor::middle, kSkipZ);
}

void UnitMap::drawDebugUI()
{
    float x = 100;
    auto add = [&](const char* title, std::function<void()> pressed) {
        Node* button = createDebugButton(title, theme == 0 ? palette::ink : Color::white, std::move(pressed));
        x += place(this, button, {x, 100}, anchor::left, kDebugZ)->getContentSize().width + 50;
    };
    add("Next", [this] {
        if (!currentSpace || currentSpace->isMonster()) return;
        plan()->itemCleared();
        drawItems();
        uploadProgress();
    });
    add("Duel", Space::startMonster);
    add("Capture", [this] { endUnplayed(true); });
    add("Miss", [this] { endUnplayed(false); });
}

// --- The path

void UnitMap::drawItems()
{
    stopAllActions(); // what is left of the last walk
    for (Space* space : std::exchange(spaces, {})) space->removeFromParent();
    if (tally) tally->removeFromParent();
    clickHand->setVisible(false);
    previousSpace = currentSpace = nullptr;
    clearedStops = 0;

    auto items = plan()->getItemV(unit.unitId);
    for (Vec2 position : landscape->getStops()) {
        const auto& item = items.at(spaces.size());
        Space* space = Space::create();
        space->drawWithItem(item, theme);
        spaces.push_back(place(scrollView, space, position, anchor::middle, Landscape::getZIndex(position.y)));
        if (item.status == ItemStatus::Active) currentSpace = space;
        if (item.status != ItemStatus::Cleared) continue;
        previousSpace = space;
        clearedStops = spaces.size();
    }
    drawPath(clearedStops == 0 ? 0 : clearedStops - 1);
    scrollToCurrentStop();

    tally = Tally::create();
    tally->setName("tally");
    tally->drawWithInfo();
    tally->setIdle();
    scrollView->addChild(tally);
    if (currentSpace) goNext();
}

void UnitMap::drawPath(size_t clearedStretches)
{
    const auto& stops = landscape->getStops();
    const PathColors& colors = kPathColors[theme];
    path->clear();
    for (size_t i = 0; i + 1 < stops.size(); ++i)
        path->drawSegment(stops[i], stops[i + 1], kPathRadius, i < clearedStretches ? colors.cleared : colors.open);
}

void UnitMap::scrollToCurrentStop()
{
    float x = previousSpace && currentSpace ? currentSpace->getPosition().x : 0;
    if (!isOrdinary() && !wasEntered) x = landscape->getWidth() / 2;
    float width = getContentSize().width, farthest = std::min(0.f, width - landscape->getWidth());
    scrollView->stopAutoScroll();
    scrollView->setInnerContainerPosition({std::clamp(std::trunc(width / 2 - x), farthest, 0.f), 0});
}

void UnitMap::placeTally(const Space* space)
{
    tally->setPosition(space->getPosition() + kTallyOnSpace);
    scrollView->reorderChild(tally, Landscape::getZIndex(space->getPosition().y) + 1);
}

void UnitMap::goNext()
{
    bool moves = previousSpace && lastShownStop.value_or(clearedStops) != clearedStops;
    isResting = !moves;
    lastShownStop = clearedStops;
    clickHand->setPosition(currentSpace->getPosition() + kHandOnSpace);
    if (!moves) {
        if (previousSpace) previousSpace->setState(Space::SpotCleared);
        currentSpace->setState(Space::SpotOpen);
        drawPath(clearedStops);
        placeTally(currentSpace);
        clickHand->setVisible(true);
        return;
    }

    VeskUtil::setTouchEnabledAll(this, false);
    placeTally(previousSpace);
    previousSpace->setState(Space::SpotClearing);
    runAfter(this, 1.15f, [] { playSound("UI_StarAdded.mp3"); });
    runAfter(this, 2, [this] {
        if (!previousSpace->getItem().isSpecial) return walk();
        getRandomReward([this] {
            tally->drawWithInfo();
            walk();
        });
    });
}

void UnitMap::walk()
{
    constexpr float kStart = 1.3f, kJump = 0.7f, kWalk = 2, kLevelGround = 10;
    currentSpace->setState(Space::SpotOpening);
    if (!currentSpace->isMonster()) runAfter(this, 0.8f, [] { playSound("UISounds/GUI_NewMissionArrives.mp3"); });
    drawPath(clearedStops);

    Vec2 target = currentSpace->getPosition() + kTallyOnSpace;
    bool jumps = std::abs(previousSpace->getPosition().y - currentSpace->getPosition().y) > kLevelGround;
    runAfter(this, kStart, [=, this] {
        playSound(jumps ? "UISounds/Jump.mp3" : "UISounds/GUI_FootstepLoop1.mp3");
        tally->runAction(jumps ? act::jumpTo(kJump, target, 500, 1) : act::moveTo(kWalk, target));
        tally->setShadowVisible(!jumps);
    });
    runAfter(this, kStart + (jumps ? kJump / 2 : 0),
             [this] { scrollView->reorderChild(tally, Landscape::getZIndex(currentSpace->getPosition().y) + 1); });
    runAfter(this, kStart + (jumps ? kJump : 0), [this] {
        tally->setShadowVisible(true);
        VeskUtil::setTouchEnabledAll(this, true);
    });
    runAfter(this, kStart + (jumps ? kJump : kWalk) + 0.1f, [this] { clickHand->setVisible(true); });
}

// --- Outcomes

void UnitMap::getRandomReward(std::function<void()> done)
{
    constexpr int kTutorialVehicleFrom = 7;
    plan()->takeGift();
    int draw = randomInt(0, 99);
    auto type = draw < 25 ? Notification::Costume : draw < 50 ? Notification::Vehicle : Notification::Star;
    if (isGuided())
        type = plan()->currentUnit.itemIndex < kTutorialVehicleFrom ? Notification::Costume : Notification::Vehicle;
    Notification::show(this, type, std::move(done));
}

void UnitMap::showMonsterResult()
{
    stopAllActions();
    auto leave = [this] { backKeyPressed(); };
    bool captured = plan()->monsterResult == 1;
    if (unit.bringsGift(captured))
        getRandomReward(leave);
    else if (unit.bringsTrophy(captured))
        Notification::show(this, Notification::Trophy, leave);
    else
        Notification::show(this, captured ? Notification::NewMonster : Notification::MonsterHide, leave);
}

void UnitMap::skipCrashingGame()
{
    Json::Value game;
    game["gameName"] = currentSpace->getItem().gameName;
    game["gameLevel"] = currentSpace->getItem().level;
    game["forceIndex"] = 1;
    NetworkManagerCC::getInstance()->logExtra("dailyPassCheck", game);
    DailyV2Manager::resetCurrentDailyGame();

    VeskUtil::setTouchEnabledAll(this, false);
    plan()->itemCleared();
    uploadProgress();
    runAfter(this, 1, [this] { drawItems(); });
}

void UnitMap::endUnplayed(bool captured)
{
    endUnitUnplayed(captured);
    uploadProgress();
    showMonsterResult();
}

} // namespace Daily
