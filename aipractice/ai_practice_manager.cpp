/*
 * Runs a practice game's bookkeeping and reads and writes the current child's progress. gameStart
 * clears the session and notes the starting level, solved and missed problems are counted while it
 * runs, and gameComplete adds the outcome to the record before it hands stars and time to the user
 * manager. The record is looked up anew at each access, so it follows the current child. Its
 * setters mark what they changed and save at once, while small screen flags go to the key-value
 * store under keys with the user id.
 */
#include "aipractice/ai_practice_manager.h"

#include <stdexcept>

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "engine/services/key_value_store.h"
#include "foundation/game_log_generator.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_util.h"
#include "ui/play_timer_cc.h"
#include "users/records/find_entry.h"
#include "users/user_manager_cc.h"

// In the order of the enum, since an operation's value is also its index here and in the lists
// given to choose.
static constexpr AIOperationType kOperations[] = {AIOperationType::addSub, AIOperationType::multiplication,
                                                  AIOperationType::division};

static bool isSingle(AIOperationType operation)
{
    // The cast turns a negative value into a huge one, so that is refused along with `all`.
    return size_t(operation) < std::size(kOperations);
}

template <class T>
static T choose(AIOperationType operation, std::initializer_list<T> choices)
{
    // Checked before the list is indexed, as `all` would read past its three entries.
    if (!isSingle(operation)) throw std::invalid_argument("Invalid operation mode");
    return choices.begin()[size_t(operation)];
}

// --- The child

AIPracticeManager* AIPracticeManager::getInstance()
{
    // Built on the first call, which also reads the badge table and starts listening for a change
    // of child.
    static AIPracticeManager manager;
    return &manager;
}

AIPracticeManager::AIPracticeManager()
{
    readBadges();
    UserManagerCC::getInstance()->onChildChanged([this] { resetSessionInfo(); });
}

std::string AIPracticeManager::getUserId()
{
    return UserManagerCC::getInstance()->currentUserId;
}

// Without a child there is one that nobody keeps.
AIPracticeRawInfoCC& AIPracticeManager::getRecord()
{
    static AIPracticeRawInfoCC nobodys;
    UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    // The reference belongs to the child of this moment, so fetch it again instead of holding it
    // across a change of child.
    return child ? child->user.practiceAIInfo : nobodys;
}

void AIPracticeManager::save(UploadMark& changed)
{
    // Marks both the changed part and the record as a whole. Callers change the value first and
    // call this last, so that the save includes it.
    getRecord().needToUpload = changed = true;
    UserManagerCC::getInstance()->saveCurrentUserInfo(true);
}

AIPracticeBasicRawEntryCC& AIPracticeManager::getBasicRawEntryRef(AIOperationType operation) const
{
    // The list holds pointers because choose returns a copy; this way the copy still leads to the
    // child's own entry.
    return *choose(operation, {&getRecord().basic, &getRecord().basicMul, &getRecord().basicDiv});
}

AIPracticeTimedRawEntryCC& AIPracticeManager::getTimedRawEntryRef(AIOperationType operation) const
{
    return *choose(operation, {&getRecord().timeLimit, &getRecord().timeLimitMul, &getRecord().timeLimitDiv});
}

// --- A game

void AIPracticeManager::resetSessionInfo()
{
    currentPracticeType = AIPracticeType::basic;
    // Clearing playLogId ends the session: haveSession turns false and replies still on their way
    // no longer match. The problem counters stay until the next gameStart.
    playInfo = {};
}

void AIPracticeManager::gameStart(AIPracticeType type, AIOperationType operation)
{
    // Must come before the fields below are filled, since it replaces playInfo as a whole.
    resetSessionInfo();
    totalProblemNum = solvedCount = missedCount = 0;
    playing = true;
    GameLogGenerator::getInstance()->init();
    // Read after init. This id is what later tells the replies of this game from those of another.
    playInfo.playLogId = GameLogGenerator::getInstance()->sessionId;
    playInfo.practiceType = currentPracticeType = type;
    playInfo.operationType = operation;
    if (type == AIPracticeType::timed) {
        playInfo.startLevel = getTimedPracticeLevel(operation);
    } else {
        playInfo.startLevel = getBasicPracticeLevel(operation);
        // The gauge is noted at the start because completeBasic adds the game's rings to this
        // value, not to the stored one.
        playInfo.startGauge = getBasicCurrentGauge(operation);
    }
}

void AIPracticeManager::onProblemSolve()
{
    ++solvedCount;
    // Counted apart from solvedCount: ringCount goes with playInfo when the session is reset, and
    // solvedCount lasts until the next start.
    ++playInfo.ringCount;
}

void AIPracticeManager::problemComplete()
{
    GameLogGenerator::getInstance()->record();
}

void AIPracticeManager::gameAborted()
{
    // The log is still recorded, but `completed` stays false, so no rings, stars or badges are
    // added and late replies are dropped.
    problemComplete();
    playing = false;
}

void AIPracticeManager::gameComplete()
{
    // Set before anything else, so that replies count as belonging to this game even after
    // `playing` is turned off below.
    playInfo.completed = true;
    if (currentPracticeType == AIPracticeType::timed)
        completeTimed();
    else
        completeBasic();
    double seconds = AppController::getInstance()->playTimer->stop();
    // Needs starsEarned, which completeTimed or completeBasic has just worked out.
    UserManagerCC::getInstance()->gameCompleted(playInfo.starsEarned, seconds,
                                                GameController::getInstance()->responder->gameState);
    playing = false;
}

void AIPracticeManager::completeBasic()
{
    AIOperationType operation = playInfo.operationType;
    playInfo.endLevel = getBasicPracticeLevel(operation);
    addBasicCompleted(operation);
    addBasicRing(operation, playInfo.ringCount);
    // Comes after the game and its rings are added, because the badge thresholds are compared with
    // those totals.
    playInfo.newBadges = getBasicNewBadges(operation);

    int gauge = playInfo.startGauge + playInfo.ringCount;
    // A full gauge pays once and the rest carries over: 12 + 5 = 17 leaves 2 and earns 15 stars,
    // while 10 + 4 = 14 stays 14 and earns none.
    setBasicGauge(operation, gauge % kGaugeFull);
    if (gauge >= kGaugeFull) playInfo.starsEarned = kGaugeFull;

    // True just after the operation's first finished basic game, which is counted above. The timed
    // level is then derived from the basic level reached.
    playInfo.timedUnlocked = getBasicCompletedNum(operation) == 1;
    if (playInfo.timedUnlocked) initTimedPracticeLevel(operation);
}

void AIPracticeManager::completeTimed()
{
    AIOperationType operation = playInfo.operationType;
    int rings = playInfo.ringCount;
    // Compared before the record is written; afterwards the rings could not exceed the best any
    // more. Equalling the best is not a new record.
    playInfo.newBestRecord = rings > getTimedBestRecordOfAllLevels(operation);
    // A game without rings leaves no record, though it still counts as completed below.
    if (rings > 0) setTimedRecord(operation, playInfo.startLevel, rings);
    playInfo.endLevel = getTimedPracticeLevel(operation);
    addTimedCompleted(operation);
    addTimedRing(operation, rings);
    playInfo.newBadges = getTimedNewBadges(operation);
    playInfo.starsEarned = rings;
}

int AIPracticeManager::getPracticeTypeNum(AIPracticeType type, AIOperationType operation)
{
    // Numbers the six kinds of game from 0: basic addSub is 0, timed addSub 1, timed division 2 *
    // 2 + 1 = 5. For `all` it is -1.
    return isSingle(operation) ? 2 * int(operation) + int(type) : -1;
}

// --- Basic practice

static int sum(AIOperationType wanted, const std::function<int(AIOperationType)>& count)
{
    // With `all` the count is taken for each operation in turn, so the callback never sees `all`
    // itself and choose does not throw.
    int total = 0;
    for (AIOperationType operation : kOperations)
        if (wanted == operation || wanted == AIOperationType::all) total += count(operation);
    return total;
}

int AIPracticeManager::getBasicPracticeLevel(AIOperationType operation) const
{
    return getBasicRawEntryRef(operation).currentLevel;
}

void AIPracticeManager::setBasicPracticeLevel(AIOperationType operation, int level)
{
    auto& basic = getBasicRawEntryRef(operation);
    basic.currentLevel = level;
    save(basic.needToUpload);
}

int AIPracticeManager::getBasicCurrentGauge(AIOperationType operation) const
{
    return getBasicRawEntryRef(operation).currentGuage;
}

void AIPracticeManager::setBasicGauge(AIOperationType operation, int rings)
{
    auto& basic = getBasicRawEntryRef(operation);
    basic.currentGuage = rings;
    save(basic.needToUpload);
}

int AIPracticeManager::getBasicCompletedNum(AIOperationType operation) const
{
    return sum(operation, [this](AIOperationType each) { return getBasicRawEntryRef(each).totalCompleted(); });
}

void AIPracticeManager::addBasicCompleted(AIOperationType operation)
{
    auto& basic = getBasicRawEntryRef(operation);
    ++basic.numCompleted;
    save(basic.needToUpload);
}

int AIPracticeManager::getBasicRingNum(AIOperationType operation) const
{
    return sum(operation, [this](AIOperationType each) { return getBasicRawEntryRef(each).totalRing(); });
}

void AIPracticeManager::addBasicRing(AIOperationType operation, int rings)
{
    auto& basic = getBasicRawEntryRef(operation);
    // Adds to the stored number, so call it once for a game.
    basic.numRing += rings;
    save(basic.needToUpload);
}

// --- Timed practice

int AIPracticeManager::getTimedPracticeLevel(AIOperationType operation) const
{
    return getTimedRawEntryRef(operation).currentLevel;
}

void AIPracticeManager::setTimedPracticeLevel(AIOperationType operation, int level)
{
    auto& timed = getTimedRawEntryRef(operation);
    timed.currentLevel = level;
    save(timed.needToUpload);
}

void AIPracticeManager::initTimedPracticeLevel(AIOperationType operation)
{
    // Indexed by the basic level, 0 to 10: level 6 starts timed practice at 5, level 10 at 9. Any
    // other level, a negative one included, starts at 1.
    constexpr int kByBasicLevel[] = {1, 1, 1, 1, 3, 3, 5, 7, 7, 9, 9};
    size_t basicLevel = size_t(getBasicPracticeLevel(operation));
    setTimedPracticeLevel(operation, basicLevel < std::size(kByBasicLevel) ? kByBasicLevel[basicLevel] : 1);
    // Kept in the key-value store until the menu has shown the unlocking.
    setUnlockAnimationEnabled(operation, true);
}

int AIPracticeManager::getTimedCompletedNum(AIOperationType operation) const
{
    return sum(operation, [this](AIOperationType each) { return getTimedRawEntryRef(each).totalCompleted(); });
}

void AIPracticeManager::addTimedCompleted(AIOperationType operation)
{
    auto& timed = getTimedRawEntryRef(operation);
    ++timed.numCompleted;
    save(timed.needToUpload);
}

int AIPracticeManager::getTimedRingNum(AIOperationType operation) const
{
    return sum(operation, [this](AIOperationType each) { return getTimedRawEntryRef(each).totalRing(); });
}

void AIPracticeManager::addTimedRing(AIOperationType operation, int rings)
{
    auto& timed = getTimedRawEntryRef(operation);
    timed.numRing += rings;
    save(timed.needToUpload);
}

static std::string getRecordKey(int level)
{
    // Level 3 is stored as "TL3". Another prefix would no longer find the records already saved.
    return "TL" + std::to_string(level);
}

int AIPracticeManager::getTimedRecordOfLevel(AIOperationType operation, int level) const
{
    return findEntry(getTimedRawEntryRef(operation).recordStatus, getRecordKey(level)).numSolved;
}

void AIPracticeManager::setTimedRecord(AIOperationType operation, int level, int rings)
{
    auto& timed = getTimedRawEntryRef(operation);
    auto [record, isNew] = timed.recordStatus.try_emplace(getRecordKey(level));
    // try_emplace adds an empty record for a level played for the first time, which is then filled
    // below. An equal or better old record stays with its date: after 8 rings, another 8 change
    // nothing and 9 replace it.
    if (!isNew && record->second.numSolved >= rings) return;
    record->second = {rings, TimeManagerCC::getDateTime(), true};
    save(timed.needToUpload);
}

int AIPracticeManager::getTimedBestRecordOfAllLevels(AIOperationType operation) const
{
    // Stays 0 when there is no record, so a first game with at least one ring is a new best.
    int best = 0;
    for (auto& [level, record] : getTimedRawEntryRef(operation).recordStatus) best = std::max(best, record.numSolved);
    return best;
}

int AIPracticeManager::getNumSolvedFirstTry() const
{
    return getBasicRingNum(AIOperationType::all) + getTimedRingNum(AIOperationType::all);
}

// --- What the screens remember

static void store(const std::string& key, bool value)
{
    KeyValueStore::getInstance()->setBool(key, value);
    // Flushed at once rather than left to a later write.
    KeyValueStore::getInstance()->flush();
}

std::string AIPracticeManager::getSurveyKey() const
{
    // Depends on playInfo, so the survey has to be asked for and completed before the session is
    // reset. Afterwards the key would be that of basic addSub.
    std::string kind = playInfo.practiceType == AIPracticeType::timed ? "timed" : "basic";
    return "aipractice_" + kind + choose<std::string>(playInfo.operationType, {"", "_mul", "_div"}) +
           "_survey_last_date&" + getUserId();
}

bool AIPracticeManager::needToSurvey() const
{
    // Compared for equality with today's date, so any other stored day asks again.
    return KeyValueStore::getInstance()->getInt(getSurveyKey()) != VeskUtil::getCurrentDateInt();
}

void AIPracticeManager::surveyComplete()
{
    KeyValueStore::getInstance()->setInt(getSurveyKey(), VeskUtil::getCurrentDateInt());
    KeyValueStore::getInstance()->flush();
}

static std::string getUnlockKey(AIOperationType operation, const std::string& userId)
{
    // Here addSub has a word of its own, whereas the survey key leaves it empty; both forms are
    // needed to find stored values.
    return "aipractice_" + choose<std::string>(operation, {"addsub", "mul", "div"}) + "_unlock_animation_enabled&" +
           userId;
}

bool AIPracticeManager::isUnlockAnimationEnabled(AIOperationType operation) const
{
    return KeyValueStore::getInstance()->getBool(getUnlockKey(operation, getUserId()));
}

void AIPracticeManager::setUnlockAnimationEnabled(AIOperationType operation, bool enabled)
{
    store(getUnlockKey(operation, getUserId()), enabled);
}

int AIPracticeManager::getTimedUnlockAnimationCount() const
{
    // Each flag counts as 0 or 1, so the result runs from 0 to 3.
    return sum(AIOperationType::all, [this](AIOperationType each) { return isUnlockAnimationEnabled(each); });
}

static constexpr const char* kGuideHandKey = "aipractice_guidehand_enabled&";

bool AIPracticeManager::isGuideHandEnabled() const
{
    // Defaults to true: a child for whom nothing is stored yet still gets the hand.
    return KeyValueStore::getInstance()->getBool(kGuideHandKey + getUserId(), true);
}

void AIPracticeManager::setGuideHandEnabled(bool enabled)
{
    store(kGuideHandKey + getUserId(), enabled);
}
