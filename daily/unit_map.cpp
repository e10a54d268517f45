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
    backViewType_ = backView;
    unit_ = plan()->currentUnit = plan()->getUnit();
    plan()->monsterResult = 0; // not from this visit
    theme_ = unit_.status == UnitStatus::Captured ? 0 : getColorNumber(unit_.level);
    landscape_.emplace(unit_, plan()->getItemV(unit_.unitId).size());

    scrollView_ = place(this, ScrollView::create(), {}, anchor::bottomLeft, kLandZ);
    scrollView_->setDirection(ScrollView::Direction::horizontal);
    scrollView_->setScrollBarEnabled(false);
    scrollView_->setContentSize(getContentSize());
    scrollView_->setInnerContainerSize({landscape_->getWidth(), getContentSize().height});
    landscape_->drawSky(this);
    landscape_->drawGround(scrollView_);
    landscape_->drawDecos(scrollView_);
    scrollView_->addChild(path_ = DrawNode::create(), Landscape::kPathZ);

    auto* hand = HalvoGameCommon::ClickHand::create();
    hand->startAnimation();
    hand->setName("hand");
    scrollView_->addChild(clickHand_ = hand, kHandZ);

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
    if (std::exchange(wasEntered_, true)) drawItems();
    if (!currentSpace_) return;
    const auto& stop = currentSpace_->getItem();
    if (DailyV2Manager::hasContinuousCrashInDailyStep(stop.gameName, stop.level)) skipCrashingGame();
}

void UnitMap::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::daily);
    if (isResting_ && plan()->takeGift())
        getRandomReward([this] { tally_->drawWithInfo(); }); // the map was left before
}

void UnitMap::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

void UnitMap::backKeyPressed()
{
    AppController::getInstance()->replaceScene([this] {
        return backViewType_ == BackToCollection
                   ? Monster::Collection::createScene(unit_.level, Monster::Collection::MainMenu)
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

    std::string text = getAppText(unit_.index == 0 ? "[user]level_tutorial" : "[user]level_unit");
    VeskUtil::replaceAll(text, "%s", DailyV2Manager::getLevelName(unit_.level));
    VeskUtil::replaceAll(text, "%d", std::to_string(unit_.index));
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
        Node* button = createDebugButton(title, theme_ == 0 ? palette::ink : Color::white, std::move(pressed));
        x += place(this, button, {x, 100}, anchor::left, kDebugZ)->getContentSize().width + 50;
    };
    add("Next", [this] {
        if (!currentSpace_ || currentSpace_->isMonster()) return;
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
    for (Space* space : std::exchange(spaces_, {})) space->removeFromParent();
    if (tally_) tally_->removeFromParent();
    clickHand_->setVisible(false);
    previousSpace_ = currentSpace_ = nullptr;
    clearedStops_ = 0;

    auto items = plan()->getItemV(unit_.unitId);
    for (Vec2 position : landscape_->getStops()) {
        if (spaces_.size() == items.size()) break; // the monster was caught on another device meanwhile
        const auto& item = items[spaces_.size()];
        Space* space = Space::create();
        space->drawWithItem(item, theme_);
        spaces_.push_back(place(scrollView_, space, position, anchor::middle, Landscape::getZIndex(position.y)));
        if (item.status == ItemStatus::Active) currentSpace_ = space;
        if (item.status != ItemStatus::Cleared) continue;
        previousSpace_ = space;
        clearedStops_ = spaces_.size();
    }
    drawPath(clearedStops_ == 0 ? 0 : clearedStops_ - 1);
    scrollToCurrentStop();

    tally_ = Tally::create();
    tally_->setName("tally");
    tally_->drawWithInfo();
    tally_->setIdle();
    scrollView_->addChild(tally_);
    if (currentSpace_) goNext();
}

void UnitMap::drawPath(size_t clearedStretches)
{
    const auto& stops = landscape_->getStops();
    const PathColors& colors = kPathColors[theme_];
    path_->clear();
    for (size_t i = 0; i + 1 < spaces_.size(); ++i)
        path_->drawSegment(stops[i], stops[i + 1], kPathRadius, i < clearedStretches ? colors.cleared : colors.open);
}

void UnitMap::scrollToCurrentStop()
{
    float x = previousSpace_ && currentSpace_ ? currentSpace_->getPosition().x : 0;
    if (!isOrdinary() && !wasEntered_) x = landscape_->getWidth() / 2;
    float width = getContentSize().width, farthest = std::min(0.f, width - landscape_->getWidth());
    scrollView_->stopAutoScroll();
    scrollView_->setInnerContainerPosition({std::clamp(std::trunc(width / 2 - x), farthest, 0.f), 0});
}

void UnitMap::placeTally(const Space* space)
{
    tally_->setPosition(space->getPosition() + kTallyOnSpace);
    scrollView_->reorderChild(tally_, Landscape::getZIndex(space->getPosition().y) + 1);
}

void UnitMap::goNext()
{
    bool moves = previousSpace_ && lastShownStop_.value_or(clearedStops_) != clearedStops_;
    isResting_ = !moves;
    lastShownStop_ = clearedStops_;
    clickHand_->setPosition(currentSpace_->getPosition() + kHandOnSpace);
    if (!moves) {
        if (previousSpace_) previousSpace_->setState(Space::SpotCleared);
        currentSpace_->setState(Space::SpotOpen);
        drawPath(clearedStops_);
        placeTally(currentSpace_);
        clickHand_->setVisible(true);
        return;
    }

    VeskUtil::setTouchEnabledAll(this, false);
    placeTally(previousSpace_);
    previousSpace_->setState(Space::SpotClearing);
    runAfter(this, 1.15f, [] { playSound("UI_StarAdded.mp3"); });
    runAfter(this, 2, [this] {
        if (!previousSpace_->getItem().isSpecial) return walk();
        getRandomReward([this] {
            tally_->drawWithInfo();
            walk();
        });
    });
}

void UnitMap::walk()
{
    constexpr float kStart = 1.3f, kJump = 0.7f, kWalk = 2, kLevelGround = 10;
    currentSpace_->setState(Space::SpotOpening);
    if (!currentSpace_->isMonster()) runAfter(this, 0.8f, [] { playSound("UISounds/GUI_NewMissionArrives.mp3"); });
    drawPath(clearedStops_);

    Vec2 target = currentSpace_->getPosition() + kTallyOnSpace;
    bool jumps = std::abs(previousSpace_->getPosition().y - currentSpace_->getPosition().y) > kLevelGround;
    runAfter(this, kStart, [=, this] {
        playSound(jumps ? "UISounds/Jump.mp3" : "UISounds/GUI_FootstepLoop1.mp3");
        tally_->runAction(jumps ? act::jumpTo(kJump, target, 500, 1) : act::moveTo(kWalk, target));
        tally_->setShadowVisible(!jumps);
    });
    runAfter(this, kStart + (jumps ? kJump / 2 : 0),
             [this] { scrollView_->reorderChild(tally_, Landscape::getZIndex(currentSpace_->getPosition().y) + 1); });
    runAfter(this, kStart + (jumps ? kJump : 0), [this] {
        tally_->setShadowVisible(true);
        VeskUtil::setTouchEnabledAll(this, true);
    });
    runAfter(this, kStart + (jumps ? kJump : kWalk) + 0.1f, [this] { clickHand_->setVisible(true); });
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
    if (unit_.bringsGift(captured))
        getRandomReward(leave);
    else if (unit_.bringsTrophy(captured))
        Notification::show(this, Notification::Trophy, leave);
    else
        Notification::show(this, captured ? Notification::NewMonster : Notification::MonsterHide, leave);
}

void UnitMap::skipCrashingGame()
{
    Json::Value game;
    game["gameName"] = currentSpace_->getItem().gameName;
    game["gameLevel"] = currentSpace_->getItem().level;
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
