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
    titleBar_ = TitleBar2::create();
    titleBar_->drawWithState(TitleBar2::Mission, [this] { backKeyPressed(); });
    addChild(titleBar_);
    addArea();
    if (MissionCollectionCC::sharedCollection()->getMissions().empty()) return true;

    loadMission(true);
    mapTitle_->selectEffect->setOpacity(0);
    mapTitle_->setAsMapTitle(true);
    Vec2 tab = Vec2(getContentSize()) - Vec2(kTabFromRight, titleBar_->getContentSize().height);
    addChild(TallyTab::create(tab, [this] { onTabReleased(); }), kTabZ);
    if (AppController::getInstance()->showDebug()) addDebugButtons();
    return true;
}

void MissionScene::addArea()
{
    constexpr float kBelowBar = 156;
    constexpr Color kGround{226, 213, 179};
    Size size(getContentSize().width, getContentSize().height - kBelowBar);
    area_ = place(this, ColorLayer::create(kGround, size), {}, anchor::bottomLeft);
    place(area_, NineSlice::create("missions/mission_image_woodBG.png"), {}, anchor::bottomLeft)->setContentSize(size);
    dimLayer_ = place(area_, ColorLayer::create(Color::black), {}, anchor::bottomLeft);
    dimLayer_->setOpacity(0);
}

void MissionScene::addDebugButtons()
{
    auto add = [this](const std::string& title, Vec2 position, std::function<int()> getSkipped) {
        auto* button = place(this, Button::create(), position);
        button->setTitleText(title);
        button->setTitleFontSize(40);
        button->setTitleColor(Color::black);
        button->setClickListener([this, getSkipped](Widget*) {
            if (busy_ || list_) return;
            records()->setMissionProgress(getSkipped(), mission_->missionId);
            markerAnimation();
        });
    };
    add("skip mission", {200, 100}, [this] { return mission_->stageCount; });
    add("skip game", {500, 100}, [this] { return getProgress() + 1; });
}

void MissionScene::loadMission(bool visible)
{
    constexpr float kBesideMap = 74, kAboveMap = 48;
    const auto* catalogue = MissionCollectionCC::sharedCollection();
    mission_ = catalogue->findMissionDescription(records()->currentMissionId());
    if (!mission_) mission_ = catalogue->getMissions().front(); // chosen when it is played, not by a look
    VeskAnalytics::trackEvent("vmMissionSelect", ValueMap{{"missionName", Value(mission_->missionId)}});
    if (getProgress() < 0 || getProgress() > mission_->stageCount)
        records()->setMissionProgress(0, mission_->missionId);

    area_->removeChild(map_);
    Size size(area_->getContentSize().width - 2 * kBesideMap, area_->getContentSize().height - kAboveMap);
    map_ =
        place(area_, MissionMap::create(size, mission_->missionId, getProgress()), {kBesideMap, 0}, anchor::bottomLeft);
    map_->setVisible(visible);
    map_->stonePressed = [this](Stone* stone) {
        if (busy_ || !stone->isCurrent()) return;
        if (records()->currentMissionId() != mission_->missionId) records()->openNewMission(mission_->missionId);
        stone->onPressedGameItem(mission_->missionId);
    };

    mapTitle_ = place(area_, MissionTitleView::create(mission_), getTitlePosition());
    mapTitle_->setName("mapTitle");
    mapTitle_->setCurrent(true);
    mapTitle_->setClickListener([this](Widget*) { onTitlePressed(); });
}

int MissionScene::getProgress() const
{
    return records()->getMissionProgress(mission_->missionId);
}

Vec2 MissionScene::getTitlePosition() const
{
    constexpr float kAboveTitle = 32;
    return {getMiddle(area_).x, area_->getContentSize().height - kAboveTitle - MissionTitleView::kHeight / 2};
}

void MissionScene::setBusy(bool on)
{
    busy_ = on;
    map_->setTouchEnabled(!on);
}

// --- Coming and going

void MissionScene::onEnter()
{
    VeskLayer::onEnter();
    Analytics::SetCurrentScreen("MissionScene", "MissionScene");
    titleBar_->drawCounter();
    AppController::getInstance()->setCurrentGameMode(GameModeEnum::mission);
    if (!mission_ || busy_ || list_) return;
    map_->jumpToMarker();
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
    mapTitle_->updateProgressGauge();
    if (map_->getMarkerIndex() == next) return;
    map_->hideHand();

    Stone* stone = map_->getStoneAtMarker();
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
    point > mission_->stageCount ? onClearMission() : map_->walkTo(point, std::move(arrived));
}

void MissionScene::onClearMission()
{
    setBusy(true);
    records()->missionCompleted(mission_->missionId);
    records()->openNewMission(mission_->nextMissionId);
    map_->scrollToTreasureBox();
    map_->openTreasureBox([this] { animateMissionComplete(); });
}

void MissionScene::animateMissionComplete()
{
    constexpr float kUntilNextMission = 5;
    map_->scrollToTreasureBox();
    mapTitle_->animateMedal();
    showMissionKey(this, map_->getTreasureWorldPosition(), titleBar_, [this] { closeMap(); });
    if (mission_->nextMissionId != mission_->missionId)
        runAfter(this, kUntilNextMission, [this, next = mission_->nextMissionId] { chooseMission(next); });
}

// --- From the map to the list

void MissionScene::onTabReleased()
{
    if (!busy_) list_ ? chooseMission(mission_->missionId) : closeMap();
}

void MissionScene::onTitlePressed()
{
    if (busy_) return;
    VeskAnalytics::trackEvent("vmMissionList");
    closeMap();
}

void MissionScene::closeMap()
{
    constexpr float kSeconds = 0.5f;
    setBusy(true);
    playSound("UISounds/GUI_ScrollClose.mp3");
    mapTitle_->setAsMapTitle(false);
    mapTitle_->startRolling();
    mapTitle_->selectEffect->runAction(act::fadeIn(kSeconds));
    dimLayer_->runAction(act::fadeTo(kSeconds, kDimBehindList));
    map_->rollUp();
    runAfter(this, kSeconds, [this] { showList(); });
}

void MissionScene::showList()
{
    map_->setVisible(false);
    area_->removeChild(std::exchange(mapTitle_, nullptr));
    list_ = MissionListView::create(area_->getContentSize(), mission_, [this](const auto& id) { chooseMission(id); });
    area_->addChild(list_);
    list_->moveCurrentToCenter();
    setBusy(false);
}

// --- From the list to a map, which is always a new one

void MissionScene::chooseMission(const std::string& missionId)
{
    if (busy_ || !list_) return;
    setBusy(true);
    list_->openMission(missionId, getTitlePosition(), [this, missionId] { openNewMission(missionId); });
}

void MissionScene::openNewMission(const std::string& missionId)
{
    bool wasOnlySeen = records()->currentMissionId().empty() && missionId == mission_->missionId;
    if (!wasOnlySeen) records()->openNewMission(missionId);
    loadMission(false);
    area_->removeChild(std::exchange(list_, nullptr));
    if (getProgress() < mission_->stageCount) markerAnimation();
    runAfter(this, 0.2f, [this] { showMap(); });
}

void MissionScene::showMap()
{
    constexpr float kSeconds = 0.7f;
    setBusy(true);
    playSound("UISounds/GUI_ScrollOpen.mp3");
    mapTitle_->setAsMapTitle(true);
    mapTitle_->startRolling();
    for (Node* node : {mapTitle_->selectEffect, dimLayer_}) node->runAction(act::fadeOut(kSeconds));
    map_->rollOut(kSeconds);
    runAfter(this, kSeconds, [this] {
        mapTitle_->stopRolling();
        setBusy(false);
        if (getProgress() >= mission_->stageCount) markerAnimation(); // its key was never fetched
    });
}
