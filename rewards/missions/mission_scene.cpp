#include "rewards/missions/mission_scene.h"

#include <utility>

#include "app/app_controller.h"
#include "audio/music_manager_cc.h"
#include "audio/play_sound.h"
#include "engine/widgets/button.h"
#include "foundation/analytics.h"
#include "foundation/vesk_analytics.h"
#include "menus/bars/title_bar2.h"
#include "menus/modes/mission_challenge_choice_scene.h"
#include "rewards/mission_collection_cc.h"
#include "rewards/missions/mission_game_item_cc.h"
#include "rewards/missions/mission_key_flight.h"
#include "rewards/missions/mission_list_view.h"
#include "rewards/missions/mission_map.h"
#include "rewards/missions/mission_title_view.h"
#include "rewards/missions/tally_tab.h"
#include "ui/place.h"
#include "ui/run_after.h"
#include "users/user_manager_cc.h"

using Stone = MissionGameItemCC;

static constexpr int kDimBehindList = 178;

static UserManagerCC* records()
{
    return UserManagerCC::getInstance();
}

// --- Set-up

Scene* MissionScene::createScene()
{
    return createSceneWith(make<MissionScene>(), "MissionScene");
}

bool MissionScene::init()
{
    constexpr float kTabFromRight = 100;
    constexpr int kTabZ = 11;
    if (!VeskLayer::init()) return false;
    titleBar = TitleBar2::create();
    titleBar->drawWithState(TitleBar2::Mission, [this] { backKeyPressed(); });
    addChild(titleBar);
    addArea();
    if (MissionCollectionCC::sharedCollection()->getMissions().empty()) return true;

    loadMission(true);
    mapTitle->selectEffect->setOpacity(0);
    mapTitle->setAsMapTitle(true);
    Vec2 tab = Vec2(getContentSize()) - Vec2(kTabFromRight, titleBar->getContentSize().height);
    addChild(TallyTab::create(tab, [this] { onTabReleased(); }), kTabZ);
    if (AppController::getInstance()->showDebug()) addDebugButtons();
    return true;
}

void MissionScene::addArea()
{
    constexpr float kBelowBar = 156;
    constexpr Color kGround{226, 213, 179};
    Size size(getContentSize().width, getContentSize().height - kBelowBar);
    area = place(this, ColorLayer::create(kGround, size), {}, anchor::bottomLeft);
    place(area, NineSlice::create("missions/mission_image_woodBG.png"), {}, anchor::bottomLeft)->setContentSize(size);
    dimLayer = place(area, ColorLayer::create(Color::black), {}, anchor::bottomLeft);
    dimLayer->setOpacity(0);
}

void MissionScene::addDebugButtons()
{
    auto add = [this](const std::string& title, Vec2 position, std::function<int()> getSkipped) {
        auto* button = place(this, Button::create(), position);
        button->setTitleText(title);
        button->setTitleFontSize(40);
        button->setTitleColor(Color::black);
        button->setClickListener([this, getSkipped](Widget*) {
            if (busy || list) return;
            records()->setMissionProgress(getSkipped(), mission->missionId);
            markerAnimation();
        });
    };
    add("skip mission", {200, 100}, [this] { return mission->stageCount; });
    add("skip game", {500, 100}, [this] { return getProgress() + 1; });
}

void MissionScene::loadMission(bool visible)
{
    constexpr float kBesideMap = 74, kAboveMap = 48;
    const auto* catalogue = MissionCollectionCC::sharedCollection();
    mission = catalogue->findMissionDescription(records()->currentMissionId());
    if (!mission) {
        mission = catalogue->getMissions().front();
        records()->openNewMission(mission->missionId);
    }
    VeskAnalytics::trackEvent("vmMissionSelect", ValueMap{{"missionName", Value(mission->missionId)}});
    if (getProgress() < 0 || getProgress() > mission->stageCount) records()->setMissionProgress(0, mission->missionId);

    area->removeChild(map);
    Size size(area->getContentSize().width - 2 * kBesideMap, area->getContentSize().height - kAboveMap);
    map = place(area, MissionMap::create(size, mission->missionId, getProgress()), {kBesideMap, 0}, anchor::bottomLeft);
    map->setVisible(visible);
    map->stonePressed = [this](Stone* stone) {
        if (!busy) stone->onPressedGameItem(mission->missionId);
    };

    mapTitle = place(area, MissionTitleView::create(mission), getTitlePosition());
    mapTitle->setName("mapTitle");
    mapTitle->setCurrent(true);
    mapTitle->setClickListener([this](Widget*) { onTitlePressed(); });
}

int MissionScene::getProgress() const
{
    return records()->getMissionProgress(mission->missionId);
}

Vec2 MissionScene::getTitlePosition() const
{
    constexpr float kAboveTitle = 32;
    return {getMiddle(area).x, area->getContentSize().height - kAboveTitle - MissionTitleView::kHeight / 2};
}

void MissionScene::setBusy(bool on)
{
    busy = on;
    map->setTouchEnabled(!on);
}

// --- Coming and going

void MissionScene::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("MissionScene", "MissionScene");
    titleBar->drawCounter();
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::mission);
    if (!mission || busy || list) return;
    map->jumpToMarker();
    markerAnimation();
}

void MissionScene::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::mission);
}

void MissionScene::onExit()
{
    VeskLayer::onExit();
    AppController::getInstance()->uncache(this, false);
}

void MissionScene::backKeyPressed()
{
    auto* app = AppController::getInstance();
    if (app->getIsInGame()) return;
    if (!app->isMainLanguage()) return app->openMainMenu();
    app->replaceScene(MissionChallengeChoiceScene::createScene);
}

// --- Along the path

void MissionScene::markerAnimation()
{
    int next = getProgress() + 1;
    mapTitle->updateProgressGauge();
    if (map->getMarkerIndex() == next) return;
    map->hideHand();

    Stone* stone = map->getStoneAtMarker();
    if (stone && stone->getStatus() == Stone::monsterCurrent) {
        setBusy(true);
        stone->showMonsterQuizResult([this, next] { moveMarker(next, [this] { setBusy(false); }); });
        return;
    }
    if (stone) stone->setStatus(stone->isMonsterGame() ? Stone::monsterDone : Stone::cleared);
    moveMarker(next);
}

void MissionScene::moveMarker(int point, std::function<void()> arrived)
{
    point > mission->stageCount ? onClearMission() : map->walkTo(point, std::move(arrived));
}

void MissionScene::onClearMission()
{
    setBusy(true);
    records()->missionCompleted(mission->missionId);
    records()->openNewMission(mission->nextMissionId);
    map->scrollToTreasureBox();
    map->openTreasureBox([this] { animateMissionComplete(); });
}

void MissionScene::animateMissionComplete()
{
    constexpr float kUntilNextMission = 5;
    map->scrollToTreasureBox();
    mapTitle->animateMedal();
    showMissionKey(this, map->getTreasureWorldPosition(), titleBar, [this] { closeMap(); });
    if (mission->nextMissionId != mission->missionId)
        runAfter(this, kUntilNextMission, [this, next = mission->nextMissionId] { chooseMission(next); });
}

// --- From the map to the list

void MissionScene::onTabReleased()
{
    if (!busy) list ? chooseMission(mission->missionId) : closeMap();
}

void MissionScene::onTitlePressed()
{
    if (busy) return;
    VeskAnalytics::trackEvent("vmMissionList");
    closeMap();
}

void MissionScene::closeMap()
{
    constexpr float kSeconds = 0.5f;
    setBusy(true);
    playSound("UISounds/GUI_ScrollClose.mp3");
    mapTitle->setAsMapTitle(false);
    mapTitle->startRolling();
    mapTitle->selectEffect->runAction(act::fadeIn(kSeconds));
    dimLayer->runAction(act::fadeTo(kSeconds, kDimBehindList));
    map->rollUp();
    runAfter(this, kSeconds, [this] { showList(); });
}

void MissionScene::showList()
{
    map->setVisible(false);
    area->removeChild(std::exchange(mapTitle, nullptr));
    list = MissionListView::create(area->getContentSize(), mission, [this](const auto& id) { chooseMission(id); });
    area->addChild(list);
    list->moveCurrentToCenter();
    setBusy(false);
}

// --- From the list to a map, which is always a new one

void MissionScene::chooseMission(const std::string& missionId)
{
    if (busy || !list) return;
    setBusy(true);
    list->openMission(missionId, getTitlePosition(), [this, missionId] { openNewMission(missionId); });
}

void MissionScene::openNewMission(const std::string& missionId)
{
    records()->openNewMission(missionId);
    loadMission(false);
    area->removeChild(std::exchange(list, nullptr));
    if (getProgress() < mission->stageCount) markerAnimation();
    runAfter(this, 0.2f, [this] { showMap(); });
}

void MissionScene::showMap()
{
    constexpr float kSeconds = 0.7f;
    setBusy(true);
    playSound("UISounds/GUI_ScrollOpen.mp3");
    mapTitle->setAsMapTitle(true);
    mapTitle->startRolling();
    for (Node* node : {mapTitle->selectEffect, dimLayer}) node->runAction(act::fadeOut(kSeconds));
    map->rollOut(kSeconds);
    runAfter(this, kSeconds, [this] {
        mapTitle->stopRolling();
        setBusy(false);
        if (getProgress() >= mission->stageCount) markerAnimation(); // its key was never fetched
    });
}
