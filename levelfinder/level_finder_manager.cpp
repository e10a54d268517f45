#include "levelfinder/level_finder_manager.h"

#include "engine/services/key_value_store.h"
#include "users/user_manager_cc.h"

static constexpr const char *kLevel = "levelFinderLevel", *kProgress = "levelFinderProgress",
                            *kCorrect = "levelFinderCorrect", *kComplete = "levelFinderComplete",
                            *kResult = "levelFinderResult";

static KeyValueStore* store()
{
    return KeyValueStore::getInstance();
}

static std::string getName(int level)
{
    return {char('A' + std::clamp(level, 0, LevelFinderManager::kHighestResult))};
}

LevelFinderManager* LevelFinderManager::getInstance()
{
    static LevelFinderManager manager;
    return &manager;
}

// --- Where the child stands

int LevelFinderManager::getSavedLevel() const
{
    return store()->getInt(getKey(kLevel), kFirstLevel);
}

std::string LevelFinderManager::getSavedLevelName() const
{
    return getName(getSavedLevel());
}

int LevelFinderManager::getSavedProgress() const
{
    return store()->getInt(getKey(kProgress));
}

int LevelFinderManager::getCorrectNum() const
{
    return store()->getInt(getKey(kCorrect));
}

void LevelFinderManager::save(const char* name, int value)
{
    store()->setInt(getKey(name), value);
    store()->flush();
}

void LevelFinderManager::saveLevel(int level)
{
    save(kLevel, level);
}

void LevelFinderManager::saveProgress(int progress)
{
    save(kProgress, progress);
}

void LevelFinderManager::resetCorrectNum()
{
    save(kCorrect, 0);
}

void LevelFinderManager::correct()
{
    save(kCorrect, getCorrectNum() + 1);
}

void LevelFinderManager::startLevel(int level)
{
    saveLevel(level);
    saveProgress(0);
    resetCorrectNum();
}

// --- The result

LevelFinderManager::Step LevelFinderManager::checkResult()
{
    int level = getSavedLevel(), right = getCorrectNum();
    if (right == 0 && level > 0 && level <= kFirstLevel) return Step::down;
    if (level == kFirstLevel ? right > 1 : level > kFirstLevel && right == 2 && level != maxLevel_) return Step::up;
    save(kResult, right == 2 ? level + 1 : right == 0 && level > kFirstLevel ? level - 1 : level);
    return Step::end;
}

void LevelFinderManager::complete()
{
    store()->setBool(getKey(kComplete), true);
    store()->flush();
}

bool LevelFinderManager::isComplete() const
{
    const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    return store()->getBool(getKey(kComplete)) || (child && child->user.totalStars() > 0);
}

int LevelFinderManager::getResultLevel() const
{
    return store()->getInt(getKey(kResult), -1);
}

std::string LevelFinderManager::getResultLevelName() const
{
    return getName(getResultLevel());
}

void LevelFinderManager::resetResult()
{
    save(kResult, -1);
}
