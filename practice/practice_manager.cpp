#include "practice/practice_manager.h"

#include <algorithm>

#include "app/app_controller.h"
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
    static PracticeManager* manager = nullptr;
    if (manager) return manager;
    manager = new PracticeManager;
    manager->loadChallengeInfo();
    UserManagerCC::getInstance()->onChildChanged([] {
        *manager = PracticeManager();
        manager->loadChallengeInfo();
    });
    return manager;
}

void PracticeManager::loadChallengeInfo()
{
    auto* users = UserManagerCC::getInstance();
    if (course >= 0 && course != users->getDailyLevel()) {
        users->challengeProgressReset();
        state = None;
    }
    course = users->getDailyLevel();
    const UserRawInfoCC* record = getRecord();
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

bool PracticeManager::leaveQuiz()
{
    if (state != ChallengeDone) return false;
    state = None;
    return true;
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
        numSolved = solved;
        numTotal = total;
        bool isOfTheDay = AppController::getInstance()->getCurrentGameMode() == GameModeEnum::practice;
        UserManagerCC::getInstance()->challengeCompleted(currentChallengeId, calculateTrophy(), total, solved,
                                                         isOfTheDay);
        loadChallengeInfo();
        state = ChallengeDone;
    }
}
