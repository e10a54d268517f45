#pragma once

#include "tables/monster_collection_cc.h"
#include "tests/rewards/running_game.h"
#include "users/vesk_game_state_cc.h"

// At the home scene, with a child that meets monsters without playing for them.
struct MonsterHunt : RunningGame {
    void SetUp() override
    {
        driver->see("#TitleScene3");
        driver->wait(1);
    }

    static MonsterInformationCC* findMonster(const std::string& id)
    {
        return MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC(id);
    }
    void meet(const std::string& id, bool caught)
    {
        auto* quiz = VeskGameStateCC::create();
        quiz->setTotalProblem(1);
        quiz->perfectCount = caught;
        UserManagerCC::getInstance()->captureMonster(id, quiz, findMonster(id)->assessmentId);
        driver->wait(1);
    }
};
