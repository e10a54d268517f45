/*
 * Moves the current child through the day's games and a unit's quiz as one state, and keeps the
 * game flags in step with the child's stored record. Loading copies the flags out of the record
 * and saving writes them back; startGame() or startChallenge() decides how gameCompleted() books a
 * result. The challenge id must be set before startChallenge(), which looks up the earlier
 * trophies by it.
 */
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
    // Registered once, thanks to the early return above. Overwriting the object in place keeps
    // pointers already handed out valid, and course_ is -1 again, so the load that follows resets
    // no progress of the new child.
    UserManagerCC::getInstance()->onChildChanged([] {
        *manager = PracticeManager();
        manager->loadChallengeInfo();
    });
    return manager;
}

void PracticeManager::loadChallengeInfo()
{
    auto* users = UserManagerCC::getInstance();
    if (course_ >= 0 && course_ != users->getDailyLevel()) {
        users->challengeProgressReset();
        state_ = None;
    }
    course_ = users->getDailyLevel();
    const UserRawInfoCC* record = getRecord();
    currentUnit_ =
        PracticeCollectionCC::collection()->getUnit(course_, record ? record->practiceInfo.challengeUnitIndex : 1);
    gameFlag_ = record ? record->practiceInfo.gameFlag : "";
    // Fits the flags to the unit: "11" with four items becomes "1100", and without a unit the
    // string is empty.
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
    // The test for more than 0 keeps a unit without games from counting as finished.
    if (cleared > 0 && cleared == getGameCount())
        state_ = state_ == AllGamesDone ? AllGamesDone : Challenge;
    else if (cleared > 0 || state_ == Challenge)
        state_ = Playing;
}

bool PracticeManager::leaveQuiz()
{
    if (state_ != ChallengeDone) return false;
    state_ = None;
    return true;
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
    // Whole-number products avoid rounding. Of 10 problems, 9 solved give 3 (45 > 40), 8 and 5
    // give 2, and 4 give 1.
    return 5 * numSolved_ > 4 * numTotal_ ? 3 : 2 * numSolved_ < numTotal_ ? 1 : 2;
}

void PracticeManager::gameCompleted(int solved, int total)
{
    if (state_ == Playing) {
        if (gameIdx_ >= 0 && gameIdx_ < getGameCount()) gameFlag_[size_t(gameIdx_)] = '1';
        saveGameFlag();
        state_ = gameFlag_.find('0') == std::string::npos ? AllGamesDone : GameDone;
    } else if (state_ == Challenge) {
        numSolved_ = solved;
        numTotal_ = total;
        bool isOfTheDay = AppController::getInstance()->getCurrentGameMode() == GameModeEnum::practice;
        UserManagerCC::getInstance()->challengeCompleted(currentChallengeId_, calculateTrophy(), total, solved,
                                                         isOfTheDay);
        loadChallengeInfo();
        // Set last, since loadChallengeInfo() sets None when the course has changed.
        state_ = ChallengeDone;
    }
}
