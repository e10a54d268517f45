#include "practice/practice_manager.h"

#include <algorithm>

#include "practice/practice_collection_cc.h"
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
    bool sameChild = manager.userId_ == users->currentUserId;
    if (sameChild && manager.course_ == course) return &manager;

    if (sameChild) users->challengeProgressReset();
    manager = PracticeManager();
    manager.userId_ = users->currentUserId;
    manager.loadChallengeInfo();
    return &manager;
}

void PracticeManager::loadChallengeInfo()
{
    const UserRawInfoCC* record = getRecord();
    course_ = UserManagerCC::getInstance()->getDailyLevel();
    currentUnit_ =
        PracticeCollectionCC::collection()->getUnit(course_, record ? record->practiceInfo.challengeUnitIndex : 1);
    gameFlag_ = record ? record->practiceInfo.gameFlag : "";
    gameFlag_.resize(currentUnit_ ? currentUnit_->items.size() : 0, '0');
}

void PracticeManager::saveGameFlag() const
{
    UserRawInfoCC* record = getRecord();
    if (!record) return;
    record->practiceInfo.gameFlag = gameFlag_;
    record->practiceInfo.needToUpload = true;
    UserManagerCC::getInstance()->saveCurrentUserInfo(true);
}

void PracticeManager::setInitialState()
{
    auto cleared = std::ranges::count(gameFlag_, '1');
    if (cleared > 0 && cleared == getGameCount())
        state_ = state_ == AllGamesDone ? AllGamesDone : Challenge;
    else if (cleared > 0 || state_ == Challenge)
        state_ = Playing;
}

void PracticeManager::startGame(int index)
{
    state_ = Playing;
    gameIdx_ = index;
}

void PracticeManager::startChallenge()
{
    state_ = Challenge;
    oldTrophyCnt_ = UserManagerCC::getInstance()->getPracticeUnitData(currentChallengeId_).numTrophy;
}

int PracticeManager::calculateTrophy() const
{
    return 5 * numSolved_ > 4 * numTotal_ ? 3 : 2 * numSolved_ < numTotal_ ? 1 : 2;
}

void PracticeManager::gameCompleted(int solved, int total)
{
    if (state_ == Playing) {
        if (gameIdx_ >= 0 && gameIdx_ < getGameCount()) gameFlag_[size_t(gameIdx_)] = '1';
        saveGameFlag();
        state_ = gameFlag_.find('0') == std::string::npos ? AllGamesDone : GameDone;
    } else if (state_ == Challenge) {
        state_ = ChallengeDone;
        numSolved_ = solved;
        numTotal_ = total;
        UserManagerCC::getInstance()->challengeCompleted(currentChallengeId_, calculateTrophy(), total, solved);
        loadChallengeInfo();
    }
}
