/*
 * Keeps progress in the thinking games, from stars and gauge points to stage flags and trophies,
 * in the record of the current child. gameStart names the game and gameComplete books the result
 * under that name, so the first must come before the second. A full gauge is paid at once, and the
 * session fields tell what there is to show for it until resetSessionInfo clears them. Trophies
 * come from a table that is read once; callers receive pointers into it.
 */
#include "thinking/thinking_manager.h"

#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/game_manager_cc.h"
#include "engine/services/files.h"
#include "engine/services/random.h"
#include "foundation/local_date.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_util.h"
#include "ui/play_timer_cc.h"
#include "users/records/find_entry.h"
#include "users/records/level_flags.h"
#include "users/user_manager_cc.h"

using Trophies = ThinkingManager::Trophies;

// Without a child there is one that nobody keeps.
static ThinkingRawInfoCC& record()
{
    // Looked up anew on each call and returned by reference, so writes land in the current child's
    // record. Do not keep the reference, as the child may change.
    static ThinkingRawInfoCC nobodys;
    UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo();
    return child ? child->user.thinkingInfo : nobodys;
}

static void save()
{
    record().needToUpload = true;
    UserManagerCC::getInstance()->saveCurrentUserInfo(true);
}

ThinkingManager* ThinkingManager::getInstance()
{
    static ThinkingManager manager;
    return &manager;
}

ThinkingManager::ThinkingManager()
{
    // In the order of ThinkingTrophyType
    const std::vector<std::string> conditions{"count_completed",      "count_entry",          "progress_total",
                                              "progress_shape_games", "progress_logic_games", "progress_memory_games"};
    for (auto& row : VeskUtil::readTSV(Files::getInstance()->getString("data/think_trophy.tsv"))) {
        // Skips rows with fewer than seven columns or an unknown condition. The position in the
        // list becomes the type, so "progress_total" at index 2 turns into ThinkingTrophyType(2).
        auto condition = row.size() < 7 ? conditions.end() : std::ranges::find(conditions, row[2]);
        if (condition == conditions.end()) continue;
        trophies_.push_back({ThinkingTrophyType(condition - conditions.begin()), row[1], row[3], row[5], row[6],
                             VeskUtil::stoi(row[4]), VeskUtil::stoi(row[0])});
    }
    // getNewTrophies relies on this order. Pointers into the table are handed out later, so it
    // must not be changed after this.
    std::ranges::stable_sort(trophies_, {}, &TrophyInfo::order);
    // Keeps one child's pending rewards from reaching the next.
    UserManagerCC::getInstance()->onChildChanged([this] { resetSessionInfo(); });
}

// --- A game

void ThinkingManager::resetSessionInfo()
{
    gameStart("", -1);
    sessionGaugeGain = sessionGamesCompleted = bonusStars = 0;
    gaugeStepReached = gaugeFullReached = false;
    newTrophies.clear();
}

void ThinkingManager::gameStart(const std::string& name, int level)
{
    currentGameName = name;
    currentGameLevel = level;
}

VeskGameInfoCC* ThinkingManager::getCurrentGameInfo() const
{
    return GameManagerCC::shared()->getGameInfo(currentGameName);
}

void ThinkingManager::gameComplete(bool cleared)
{
    addNumThinkingStars(1);
    addNumThinkingGauge(1);
    // Grows together with the gauge, so that ThinkingRewardPopup can subtract it to find where the
    // gauge stood before.
    ++sessionGaugeGain;
    ++sessionGamesCompleted;
    setGameComplete(currentGameName);
    if (cleared) setGameClear(currentGameName, currentGameLevel);
    double seconds = AppController::getInstance()->playTimer->stop();
    UserManagerCC::getInstance()->gameCompleted(0, seconds, GameController::getInstance()->responder->gameState);

    // The gauge runs on without being reset, so a remainder of 0 marks a finished step or a full
    // gauge. The point must have been added before this.
    if (getNumThinkingGauge() % kGaugeStep == 0) gaugeStepReached = true;
    if (getNumThinkingGauge() % kGaugeFull == 0) payFullGauge();
}

// With the next trophy or else with stars, and only once until the child has seen it.
void ThinkingManager::payFullGauge()
{
    gaugeFullReached = true;
    // A trophy still waiting to be shown blocks another payment.
    if (!newTrophies.empty()) return;
    newTrophies = getNewTrophies();
    if (!newTrophies.empty()) {
        // The trophy replaces stars that were given earlier but are still pending, so these are
        // taken back: a bonus of 10 is booked as -10.
        addNumThinkingStars(-std::exchange(bonusStars, 0));
    } else if (bonusStars == 0) {
        int lot = randomInt(1, 10);
        // A lot of 1 to 4 gives 5 stars, 5 to 7 gives 10, and 8 to 10 gives 15.
        bonusStars = lot <= 4 ? 5 : lot <= 7 ? 10 : 15;
        addNumThinkingStars(bonusStars);
    }
}

// --- Counters

static void attend(int days)
{
    record().attendanceDate = TimeManagerCC::getAttendanceDate();
    record().attendanceCount += days;
    save();
}

void ThinkingManager::attendance()
{
    // attend stores the date, which makes a second call on the same date do nothing.
    if (record().attendanceDate != TimeManagerCC::getAttendanceDate()) attend(1);
}

void ThinkingManager::addAttendanceForDebug()
{
    // Adds regardless of the date but stores it too, so a normal attendance later that day adds
    // nothing more.
    attend(10);
}

void ThinkingManager::addNumThinkingStars(int stars)
{
    record().numThinkingStars += stars;
    save();
}

void ThinkingManager::addNumThinkingGauge(int points)
{
    record().numThinkingGauge += points;
    save();
}

int ThinkingManager::getNumThinkingStars() const
{
    return record().totalStars();
}

int ThinkingManager::getNumThinkingGauge() const
{
    return record().totalGauge();
}

// --- Stages

// Null: it is no brain-power game.
static ThinkingRawEntryCC* changeGame(const std::string& name)
{
    const VeskGameInfoCC* game = GameManagerCC::shared()->getGameInfo(name);
    if (!game || !game->isThinkingGame) return nullptr;
    // Creates the entry at the first change. The flags are padded to the number of stages, since
    // isStageAllClear would otherwise take stages not yet reached for cleared ones.
    ThinkingRawEntryCC& entry = record().thinkingStatus[name];
    entry.clearFlag = padFlags(entry.clearFlag, std::max(game->totalLevels, 1));
    entry.lastTimestamp = TimeManagerCC::getDateTime();
    record().needToUpload = entry.needToUpload = true;
    return &entry;
}

void ThinkingManager::setGameComplete(const std::string& name)
{
    if (ThinkingRawEntryCC* entry = changeGame(name)) ++entry->completed;
}

void ThinkingManager::setGameClear(const std::string& name, int level)
{
    if (ThinkingRawEntryCC* entry = changeGame(name)) {
        setFlag(entry->clearFlag, level, 0);
        // Never falls: clearing stage 2 after stage 5 leaves 5.
        entry->maxLevel = std::max(entry->maxLevel, level);
    }
}

int ThinkingManager::getMaxGameLevel(const std::string& name) const
{
    return findEntry(record().thinkingStatus, name).maxLevel;
}

std::string ThinkingManager::getGameClearFlag(const std::string& name) const
{
    return findEntry(record().thinkingStatus, name).clearFlag;
}

int ThinkingManager::getTotalGameStageNum(const std::string& name) const
{
    const VeskGameInfoCC* game = GameManagerCC::shared()->getGameInfo(name);
    return game ? game->totalLevels : 0;
}

bool ThinkingManager::isStageClear(const std::string& name, int stage) const
{
    return isFlagSet(getGameClearFlag(name), stage);
}

bool ThinkingManager::isStageAllClear(const std::string& name) const
{
    std::string flags = getGameClearFlag(name);
    // Empty flags mean that nothing has been recorded yet, which must not pass for all clear.
    return !flags.empty() && flags.find('0') == std::string::npos;
}

int ThinkingManager::getClearNumForGameName(const std::string& name) const
{
    // Counts the unbroken run of cleared stages from the start: "1101" gives 2. The added '0' ends
    // the search, so "111" gives 3 and empty flags give 0.
    return int((getGameClearFlag(name) + '0').find('0'));
}

int ThinkingManager::getCompletedNumForGameName(const std::string& name) const
{
    return findEntry(record().thinkingStatus, name).totalCompleted();
}

static std::vector<VeskGameInfoCC*> getGames(ThinkingGameType type)
{
    // Groups are numbered one higher than types.
    return GameManagerCC::shared()->getThinkingGameInfoInGroup(GameThinkingGroupEnum(int(type) + 1));
}

// count is a pointer to a member function, which lets one loop serve both cleared and completed
// counts.
int ThinkingManager::sum(const std::vector<VeskGameInfoCC*>& games, CountOfGame count) const
{
    int total = 0;
    for (const VeskGameInfoCC* game : games) total += (this->*count)(game->gameName);
    return total;
}

int ThinkingManager::getClearNumForGameType(ThinkingGameType type) const
{
    return sum(getGames(type), &ThinkingManager::getClearNumForGameName);
}

int ThinkingManager::getAllGameClearNum() const
{
    return sum(GameManagerCC::shared()->getAllThinkingGameInfo(), &ThinkingManager::getClearNumForGameName);
}

int ThinkingManager::getCompletedNumForType(ThinkingGameType type) const
{
    return sum(getGames(type), &ThinkingManager::getCompletedNumForGameName);
}

int ThinkingManager::getAllGameCompletedNum() const
{
    return sum(GameManagerCC::shared()->getAllThinkingGameInfo(), &ThinkingManager::getCompletedNumForGameName);
}

// --- Trophies

Trophies ThinkingManager::getTrophyAll() const
{
    Trophies all;
    for (const TrophyInfo& trophy : trophies_) all.push_back(&trophy);
    return all;
}

Trophies ThinkingManager::getTrophyV(ThinkingTrophyType type) const
{
    Trophies trophies = getTrophyAll();
    std::erase_if(trophies, [type](const TrophyInfo* trophy) { return trophy->type != type; });
    return trophies;
}

// Null for a name that is not in the table, which getMissedTrophies uses to pass over records
// without a row.
const ThinkingManager::TrophyInfo* ThinkingManager::getTrophyInfo(const std::string& name) const
{
    auto found = std::ranges::find(trophies_, name, &TrophyInfo::name);
    return found != trophies_.end() ? &*found : nullptr;
}

int ThinkingManager::getCount(ThinkingTrophyType type) const
{
    switch (type) {
    case ThinkingTrophyType::completed:
        return getAllGameCompletedNum();
    case ThinkingTrophyType::entry:
        return record().attendanceCount;
    case ThinkingTrophyType::progressTotal:
        return getAllGameClearNum();
    case ThinkingTrophyType::progressShape:
        return getClearNumForGameType(ThinkingGameType::shape);
    case ThinkingTrophyType::progressLogic:
        return getClearNumForGameType(ThinkingGameType::logic);
    case ThinkingTrophyType::progressMemory:
        return getClearNumForGameType(ThinkingGameType::memory);
    }
    return 0;
}

// Not a mere query: it marks the trophy it returns as earned. It looks only at the first unearned
// one, so if that needs 10 and the count is 7 the result is empty, even when a later trophy's
// threshold is already met.
Trophies ThinkingManager::getNewTrophies()
{
    auto next = std::ranges::find_if(trophies_, [this](auto& trophy) { return !isTrophyActivated(trophy.name); });
    if (next == trophies_.end() || getCount(next->type) < next->threshold) return {};
    trophyActivated(next->name);
    return {&*next};
}

Trophies ThinkingManager::getMissedTrophies() const
{
    Trophies missed;
    // The result follows the order of the record, not of the table, which is why
    // ThinkingRewardPopup looks for the lowest order itself.
    for (auto& [name, earned] : record().badgeStatus)
        if (const TrophyInfo* trophy = getTrophyInfo(name); trophy && !earned.rewardPlayed) missed.push_back(trophy);
    return missed;
}

bool ThinkingManager::isTrophyActivated(const std::string& name) const
{
    // Being in the record is what makes a trophy earned.
    return record().badgeStatus.contains(name);
}

void ThinkingManager::trophyActivated(const std::string& name)
{
    // Writing again would replace the first date and wipe the notes in confirmed and rewardPlayed.
    if (isTrophyActivated(name)) return;
    record().badgeStatus[name] = {.lastTimestamp = TimeManagerCC::getDateTime(), .needToUpload = true};
    save();
}

bool ThinkingManager::isTrophyConfirmed(const std::string& name) const
{
    return findEntry(record().badgeStatus, name).confirmed;
}

static void noteOnTrophy(const std::string& name, bool ThinkingTrophyRawEntryCC::*note)
{
    auto earned = record().badgeStatus.find(name);
    // Only an earned trophy can be noted, and a note that is already set causes no further save.
    if (earned == record().badgeStatus.end() || std::exchange(earned->second.*note, true)) return;
    earned->second.needToUpload = true;
    save();
}

void ThinkingManager::trophyConfirmed(const std::string& name)
{
    noteOnTrophy(name, &ThinkingTrophyRawEntryCC::confirmed);
}

void ThinkingManager::trophyRewardPlayed(const std::string& name)
{
    noteOnTrophy(name, &ThinkingTrophyRawEntryCC::rewardPlayed);
}

bool ThinkingManager::checkNewTrophy() const
{
    // Also counts earned trophies without a row in the table, which the overload by type does not.
    return std::ranges::any_of(record().badgeStatus, [](auto& earned) { return !earned.second.confirmed; });
}

bool ThinkingManager::checkNewTrophy(ThinkingTrophyType type) const
{
    return std::ranges::any_of(getTrophyV(type), [this](const TrophyInfo* trophy) {
        return isTrophyActivated(trophy->name) && !isTrophyConfirmed(trophy->name);
    });
}

std::string ThinkingManager::getTrophyTimestamp(const std::string& name) const
{
    return findEntry(record().badgeStatus, name).lastTimestamp;
}

std::string ThinkingManager::getDateTrophyActivatedLocal(const std::string& name) const
{
    return formatLocalDate(getTrophyTimestamp(name), '.');
}
