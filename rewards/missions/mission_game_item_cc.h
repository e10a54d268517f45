#pragma once

#include <functional>
#include <string>

#include "app/vesk_game_level_info_cc.h"
#include "engine/widgets/widget.h"
#include "rewards/missions/stone_parts.h"

class MonsterInformationCC;
class MonsterOnMap;

// A stage on a mission's map: a stone with its game's picture, or a monster.
class MissionGameItemCC : public Widget
{
public:
    enum Status { none, locked, cleared, current, monsterHidden, monsterDone, monsterCurrent };

    static MissionGameItemCC* create(const VeskGameLevelInfoCC& stage) { return make<MissionGameItemCC>(stage); }
    using Widget::init;
    bool init(const VeskGameLevelInfoCC& stage);

    bool isMonsterGame() const { return monster_ != nullptr; }
    void setStatus(Status next);
    Status getStatus() const { return status_; }
    bool isCurrent() const { return status_ == current || status_ == monsterCurrent; }

    void crushAnim();                                       // the marker has arrived: it becomes current
    void onPressedGameItem(const std::string& missionId);   // starts a current one's game
    void showMonsterQuizResult(std::function<void()> done); // of the quiz that has just ended

private:
    void addMonster();
    void addStone();
    void showStone();
    void land(Node* brokenLock);
    void raiseDust(Vec2 center);

    VeskGameLevelInfoCC stage_;
    Status status_ = none;

    MonsterInformationCC* monsterInfo_ = nullptr;
    MonsterOnMap* monster_ = nullptr;
    bool captured_ = false;

    Node *face_ = nullptr, *lock_ = nullptr, *clearedMark_ = nullptr, *clearedShadow_ = nullptr;
    stone::Rays rays_{};
};
