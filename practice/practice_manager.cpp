#include "practice/practice_manager.h"

#include <algorithm>

#include "tables/practice_collection_cc.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

static UserRawInfoCC* getRecord()
{
    UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    return child ? &child->user : nullptr;
}

PracticeManager* PracticeManager::getInstance()
{
    static PracticeManager manager;
    auto* users = UserManagerCC::getInstance();
    int course = users->getDailyLevel();
    bool sameChild = manager.userId == users->currentUserId;
    if (sameChild && manager.course == course) return &manager;

    if (sameChild) users->challengeProgressReset();
    manager = PracticeManager();
    manager.userId = users->currentUserId;
    manager.loadChallengeInfo();
    return &manager;
}

void PracticeManager::loadChallengeInfo()
{
    const UserRawInfoCC* record = getRecord();
    course = UserManagerCC::getInstance()->getDailyLevel();
    currentUnit =
        PracticeCollectionCC::collection()->getUnit(course, record ? record->practiceInfo.challengeUnitIndex : 1);
    gameFlag = record ? record->practiceInfo.gameFlag : "";
    gameFlag.resize(currentUnit ? currentUnit->items.size() : 0, '0');
}

void PracticeManager::saveGameFlag() const
{
    UserRawInfoCC* record = getRecord();
    if (!record) return;
    record->practiceInfo.gameFlag = gameFlag;
    record->practiceInfo.needToUpload = true;
    UserManagerCC::getInstance()->saveCurrentUserInfo(true);
}

void PracticeManager::setInitialState()
{
    auto cleared = std::ranges::count(gameFlag, '1');
    if (cleared > 0 && cleared == getGameCount())
        state = state == AllGamesDone ? AllGamesDone : Challenge;
    else if (cleared > 0 || state == Challenge)
        state = Playing;
}

void PracticeManager::startGame(int index)
{
    state = Playing;
    gameIdx = index;
}

void PracticeManager::startChallenge()
{
    state = Challenge;
    oldTrophyCnt = UserManagerCC::getInstance()->getPracticeUnitData(currentChallengeId).numTrophy;
}

int PracticeManager::calculateTrophy() const
{
    return 5 * numSolved > 4 * numTotal ? 3 : 2 * numSolved < numTotal ? 1 : 2;
}

void PracticeManager::gameCompleted(int solved, int total)
{
    if (state == Playing) {
        if (gameIdx >= 0 && gameIdx < getGameCount()) gameFlag[size_t(gameIdx)] = '1';
        saveGameFlag();
        state = gameFlag.find('0') == std::string::npos ? AllGamesDone : GameDone;
    } else if (state == Challenge) {
        state = ChallengeDone;
        numSolved = solved;
        numTotal = total;
        UserManagerCC::getInstance()->challengeCompleted(currentChallengeId, calculateTrophy(), total, solved);
        loadChallengeInfo();
    }
}
