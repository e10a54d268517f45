#include "levelfinder/level_finder_manager.h"

#include "engine/services/key_value_store.h"

LevelFinderManager* LevelFinderManager::getInstance()
{
    static LevelFinderManager manager;
    return &manager;
}

int LevelFinderManager::getSavedLevel() const
{
    return KeyValueStore::getInstance()->getInt("levelFinderLevel", 2);
}
