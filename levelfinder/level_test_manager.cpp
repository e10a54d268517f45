#include "levelfinder/level_test_manager.h"

#include "app/app_controller.h"

LevelTestManager* LevelTestManager::getInstance()
{
    static LevelTestManager manager;
    return &manager;
}

void LevelTestManager::startTest(int level)
{
    level_ = level;
    result_ = LevelTestResultEnum::none;
}

int LevelTestManager::getResultLevel() const
{
    bool movesOn = result_ == LevelTestResultEnum::passed && level_ < AppController::getInstance()->getUserMaxLevel();
    return movesOn ? level_ + 1 : level_;
}
