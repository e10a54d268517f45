// UserManagerCC's books on games that start, end or are left.

#include <ranges>

#include "aipractice/ai_practice_manager.h"
#include "app/app_controller.h"
#include "app/game_controller.h"
#include "app/vesk_game_info_cc.h"
#include "daily/daily_v2_manager.h"
#include "foundation/format_text.h"
#include "foundation/game_log_generator.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"
#include "practice/practice_manager.h"
#include "tables/monster_information_cc.h"
#include "thinking/thinking_manager.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"

static VeskGameStateCC* getRunningState()
{
    GameControllerResponder* responder = GameController::getInstance()->responder;
    return responder ? responder->gameState.get() : VeskGameStateCC::create();
}

void UserManagerCC::gameStarted(const std::string& gameName, int level, GameModeEnum mode)
{
    gameName_ = gameName;
    gameLevel_ = level;
    gameMode_ = mode;
    if (mode == GameModeEnum::brainPower) ThinkingManager::getInstance()->gameStart(gameName, level);
    if (mode == GameModeEnum::daily) DailyV2Manager::saveCurrentDailyGame(gameName, level);
}

static bool isListedInHistory(const std::string& game, GameModeEnum mode)
{
    return mode != GameModeEnum::brainPower &&
           !VeskUtil::vectorIn({"leveltest", "PracticeQuiz", "LevelFinder", "MonsterQuiz", "AIPracticeQuizBasic",
                                "AIPracticeQuizTimed"},
                               game);
}

void UserManagerCC::gameCompleted(int stars, double seconds, VeskGameStateCC* state)
{
    if (!current_) return;
    if (!state) state = getRunningState();
    UserRawInfoCC& user = current_->user;
    user.playingTime += float(seconds);
    user.numStars += stars;
    user.lastPlayTimestamp = serverTimestamp();
    if (gameMode_ == GameModeEnum::freeChoice) setFreechoiceClear(gameName_, gameLevel_);
    if (isListedInHistory(gameName_, gameMode_)) {
        UserExtRawInfoCC& ext = current_->ext;
        ext.gameHistory.push_back({VeskDeviceDataCC::getInstance()->installId, getNextHistoryNo(), gameName_,
                                   gameLevel_, serverTimestamp(), state->perfectCount, state->playedCount, true});
        ++ext.countInDay;
        ++ext.countInWeek;
        ext.needToUpload = true;
    }

    ValueMap event{{"gameCompleted", Value(true)},
                   {"star", Value(user.totalStars())},
                   {"cumulativePlayTime", Value(user.totalPlayingTime())},
                   {"cumulativeNonPlayTime", Value(user.totalNonplayingTime())}};
    if (gameMode_ == GameModeEnum::brainPower) {
        event["thinkingStar"] = Value(user.thinkingInfo.totalStars());
        event["thinkingCorrect"] = Value(!state->currentProblemState || state->currentProblemState->solved);
    }
    logGameEnd(std::move(event), seconds, *state);
    saveCurrentUserInfo(true);
}

void UserManagerCC::gameAborted(double seconds)
{
    if (!current_) return;
    current_->user.playingTime += float(seconds);
    logGameEnd({{"gameCompleted", Value(false)}}, seconds, *getRunningState());
}

// --- The event

static void describeAIPractice(ValueMap& event)
{
    const auto* practice = AIPracticeManager::getInstance();
    const auto& game = practice->playInfo;
    int completed = practice->getCompletedProblemNum();
    event["gameLevel"] = Value(AIPracticeManager::getPracticeTypeNum(game.practiceType, game.operationType));
    event["totalProblem"] = Value(game.practiceType == AIPracticeType::timed ? completed : practice->totalProblemNum);
    event["currentProblem"] = Value(completed);
    event["solved"] = Value(practice->solvedCount);
    event["missed"] = Value(practice->missedCount);
}

// "R-2-5-1": the monster was caught (R), got away (J) or is new (I); level, unit and stop.
static std::string describeDailyUnit()
{
    const auto& unit = DailyV2Manager::getInstance()->currentUnit;
    char letter = unit.successCount > 0 ? 'R' : unit.failCount > 0 ? 'J' : 'I';
    return formatText("%c-%d-%d-%d", letter, unit.level, unit.index, unit.itemIndex + 1);
}

static bool isLogged(GameModeEnum mode, bool completed)
{
    using enum GameModeEnum;
    if (mode == brainPower) return completed;
    return mode != none && mode != practiceChoice && mode != levelTest && mode != levelFinder;
}

void UserManagerCC::logGameEnd(ValueMap event, double seconds, const VeskGameStateCC& state) const
{
    event.insert({{"gameName", Value(gameName_)},
                  {"level", Value(gameLevel_)},
                  {"mode", Value(int(gameMode_))},
                  {"totalProblem", Value(state.getTotalProblem())},
                  {"currentProblem", Value(state.getCurrentProblem())},
                  {"solved", Value(state.perfectCount)},
                  {"missed", Value(state.missedCount)},
                  {"hint", Value(state.hintedCount)},
                  {"elapsedTime", Value(seconds)}});
    if (gameName_ == "MonsterQuiz") {
        const MonsterInformationCC* monster = AppController::getInstance()->currentMonster;
        event["monsterID"] = Value(monster ? monster->monsterId : "");
        event["missed"] = Value(state.getTotalProblem() - state.perfectCount);
    }
    if (gameMode_ == GameModeEnum::aiPractice) describeAIPractice(event);
    if (gameMode_ == GameModeEnum::daily) event["dailyUnitmapState"] = Value(describeDailyUnit());
    if (gameMode_ == GameModeEnum::mission) event["missionId"] = Value(currentMissionId());
    if (auto* log = GameLogGenerator::getInstance(); log->haveSession()) {
        event["gameSessionId"] = Value(log->sessionId);
        event["reference"] = Value(log->getJsonString());
    }
    if (gameMode_ == GameModeEnum::practice) {
        event["gameName"] = Value(PracticeManager::getInstance()->currentKind);
        event["gameID"] = Value(PracticeManager::getInstance()->currentKey);
    }

    if (isLogged(gameMode_, event["gameCompleted"].asBool())) VeskAnalytics::trackEvent("vmGameComplete", event);
    if (gameMode_ == GameModeEnum::daily) DailyV2Manager::resetCurrentDailyGame();
}

// --- History and time

void UserManagerCC::recordGameHistory()
{
    const VeskGameInfoCC* game = AppController::getInstance()->currentGameInfo;
    if (!game || !current_) return;
    const VeskGameStateCC* state = getRunningState();
    HistoryManager::getInstance()->addGameHistory(game->gameName, gameLevel_, state->perfectCount > state->missedCount);
}

void UserManagerCC::addPlayingTime(double seconds)
{
    if (!current_) return;
    current_->user.playingTime += float(seconds);
    saveCurrentUserInfo(true);
}

void UserManagerCC::accumulateNonplayingTime(double seconds)
{
    if (current_) current_->user.nonplayingTime += float(seconds);
}

int UserManagerCC::getNextHistoryNo() const
{
    if (!current_) return 0;
    int last = 0;
    for (auto& game : current_->ext.gameHistory | std::views::reverse) // most are skipped by their numbers
        if (game.logNum > last && game.installId == VeskDeviceDataCC::getInstance()->installId) last = game.logNum;
    return last + 1;
}

int UserManagerCC::getNumProblemSolvedInDay(const UserInfoCC* child, int days)
{
    constexpr int64_t kDay = 86400;
    const UserExtRawInfoCC& ext = child->ext;
    if (child->isBound())
        return days == 1 ? ext.countInDay + ext.countInDayOthers : ext.countInWeek + ext.countInWeekOthers;
    std::string since = VeskTimeConverter::convert_time_to_GMT_timestamp(serverTime() - days * kDay);
    return int(std::ranges::count_if(ext.gameHistory, [&](auto& game) { return game.timestamp > since; }));
}

std::vector<GameHistoryRawEntryCC> UserManagerCC::getGameHistory(const UserInfoCC* child)
{
    std::map<std::string, GameHistoryRawEntryCC> rowsByKey;
    for (auto& game : child->ext.gameHistory) {
        GameHistoryRawEntryCC& row = rowsByKey[game.getHistoryKey()];
        row.gameName = game.gameName;
        row.level = game.level;
        row.timestamp = std::max(row.timestamp, game.timestamp);
        ++row.numTotal;
        if (2 * game.numSolved >= game.numTotal) ++row.numSolved;
    }
    std::vector<GameHistoryRawEntryCC> rows;
    for (auto& [key, row] : rowsByKey) rows.push_back(row);
    std::ranges::stable_sort(rows, std::greater(), &GameHistoryRawEntryCC::timestamp);
    return rows;
}
