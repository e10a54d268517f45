#include "rewards/missions/mission_map.h"

#include <algorithm>
#include <cmath>

#include "audio/play_sound.h"
#include "gamekit/guides/click_hand.h"
#include "rewards/missions/mission_game_item_cc.h"
#include "ui/place.h"
#include "ui/run_after.h"

using Stone = MissionGameItemCC;

bool MissionMap::init(Size size, const std::string& missionId, int progress)
{
    if (!ScrollView::init()) return false;
    sheet_.loadMissionInfoFromCSV(missionId);
    sheet_.laodMapCoordsFromCSV(sheet_.coordsPath);

    setName("map");
    setContentSize(size);
    setBounceEnabled(true);
    setScrollBarEnabled(false);
    setEventListener([this](ScrollView*, Event event) {
        if (event == Event::containerMoved) limitPull();
    });

    addPicture();
    treasureBox_ = place(this, Sprite::create("missions/mission_treasureBox_01.png"), getPoint(sheet_.stageCount + 1));
    addStones(progress);
    markerIndex_ = progress;
    marker_ = place(this, Sprite::create("missions/mission_image_tallies_merge.png"), getPoint(markerIndex_));
    marker_->setName("marker");
    markerGoal_ = marker_->getPosition();
    hand_ = place(marker_, HalvoGameCommon::ClickHand::create(), {}, anchor::topLeft);
    hand_->setName("hand");
    hideHand();
    return true;
}

void MissionMap::addPicture()
{
    constexpr float kBelowPicture = 74;
    auto* picture = Sprite::create(sheet_.mapImagePath);
    mapScale_ = getContentSize().width / picture->getContentSize().width;
    height_ = picture->getContentSize().height * mapScale_ + kBelowPicture;
    setInnerContainerSize({getContentSize().width, height_});
    picture->setScale(mapScale_);
    place(this, picture, {0, height_}, anchor::topLeft)->setName("backgroundView");
}

void MissionMap::addStones(int progress)
{
    for (int i = 0; i < sheet_.stageCount; ++i) {
        Stone* stone = place(this, Stone::create(sheet_.stages[i]), getPoint(i + 1));
        stone->setName("stage" + std::to_string(i + 1));
        stone->setClickListener([this, stone](Widget*) { stonePressed(stone); });
        if (stone->isMonsterGame())
            stone->setStatus(i < progress ? Stone::monsterDone : Stone::monsterHidden);
        else
            stone->setStatus(i < progress ? Stone::cleared : Stone::locked);
        stones_.push_back(stone);
    }
}

// Further down the map would come off its title.
void MissionMap::limitPull()
{
    constexpr float kFurthest = 20;
    float lowest = getContentSize().height - getInnerContainerSize().height - kFurthest;
    if (getInnerContainerPosition().y < lowest - 1) setInnerContainerPosition({0, lowest});
}

// Things stand on their point, so their middle is above it.
Vec2 MissionMap::getPoint(int index) const
{
    constexpr float kAbovePoint = 100;
    Vec2 point = sheet_.getMapPosAtIndex(index) * mapScale_;
    return {point.x, height_ + kAbovePoint - point.y};
}

float MissionMap::getCenteringPercent(float y) const
{
    float view = getContentSize().height, room = height_ - view;
    return room > 0 ? std::max(0.f, 100 * (room - (y - view / 2)) / room) : 0;
}

// --- The marker

Stone* MissionMap::getStoneAtMarker() const
{
    return markerIndex_ > 0 && markerIndex_ <= int(stones_.size()) ? stones_[markerIndex_ - 1] : nullptr;
}

void MissionMap::hideHand()
{
    hand_->stopAnimation();
    hand_->setVisible(false);
}

void MissionMap::jumpToMarker()
{
    jumpToPercent(getCenteringPercent(marker_->getPositionY()));
}

// By way of the stone that it has waited in front of.
void MissionMap::walkTo(int point, Done arrived)
{
    constexpr float kSeconds = 1.3f, kScrollSeconds = 0.7f;
    Vec2 from = getPoint(markerIndex_), to = getPoint(point);
    float distance = std::sqrt(marker_->getContentSize().width * marker_->getContentSize().height * 0.95f);
    Vec2 stop = to - (to - from).normalized() * distance;
    float first = (from - marker_->getPosition()).length(), second = (stop - from).length();
    float firstSeconds = first > 0 ? kSeconds * first / (first + second) : 0;

    markerGoal_ = stop;
    marker_->stopAllActions();
    marker_->runAction(act::sequence(
        {act::moveTo(firstSeconds, from), act::moveTo(kSeconds - firstSeconds, stop), act::call([this, point, arrived] {
             arrive(point);
             if (arrived) arrived();
         })}));
    playSound("UISounds/GUI_FootstepLoop1.mp3");
    if (isVisible()) jumpToTop();
    scrollToPercent(getCenteringPercent(stop.y), kScrollSeconds, true);
}

void MissionMap::arrive(int point)
{
    constexpr float kMonsterSeconds = 1.8f, kHigherAtMonster = 20;
    markerIndex_ = point;
    Stone* stone = getStoneAtMarker();
    if (!stone) return;
    stone->crushAnim();

    Size size = stone->getContentSize();
    Vec2 tip(size.width / 2, size.height / 2.5f + (stone->isMonsterGame() ? kHigherAtMonster : 0));
    hand_->setPosition(marker_->convertToNodeSpace(stone->convertToWorldSpace(tip)));
    runAfter(marker_, stone->isMonsterGame() ? kMonsterSeconds : 0, [this] {
        hand_->setVisible(true);
        hand_->startAnimation();
    });
}

// --- The treasure

void MissionMap::openTreasureBox(Done done)
{
    constexpr float kWait = 0.4f, kFade = 0.5f;
    Node* open = place(this, Sprite::create("missions/mission_treasureBox_04.png"), treasureBox_->getPosition());
    open->setName("openBox");
    open->setOpacity(0);
    playSound("GUI_TreasureChest1.mp3");
    open->runAction(act::sequence(
        {act::delay(kWait), act::call([] { playSound("UI_Treasure_Reward2.mp3"); }), act::fadeIn(kFade)}));
    treasureBox_->runAction(
        act::sequence({act::delay(kWait), act::fadeOut(kFade), act::hide(), act::call(std::move(done))}));
}

void MissionMap::scrollToTreasureBox()
{
    scrollToBottom(0.1f, false);
}

Vec2 MissionMap::getTreasureWorldPosition() const
{
    return treasureBox_->convertToWorldSpace(getMiddle(treasureBox_));
}

// --- Rolling

void MissionMap::rollUp()
{
    constexpr Vec2 kLift{0, 1200};
    marker_->stopAllActions();
    setInnerContainerSize({getContentSize().width, getContentSize().height + kLift.y});
    for (const auto& child : getChildren()) child->setPosition(child->getPosition() + kLift);
    scrollToBottom(0.2f, false);
}

void MissionMap::rollOut(float seconds)
{
    constexpr float kRolledUp = 300;
    setVisible(true);
    jumpToPercent(kRolledUp);
    scrollToPercent(getCenteringPercent(markerGoal_.y), seconds, true);
}
