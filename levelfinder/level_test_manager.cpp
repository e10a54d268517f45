#include "levelfinder/level_test_manager.h"

LevelTestManager* LevelTestManager::getInstance()
{
    static LevelTestManager manager;
    return &manager;
}
