// UserManagerCC's books on games that start, end or are left.

#include <ranges>

#include "foundation/app_link.h"
#include "foundation/game_log_generator.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"
#include "users/vesk_game_state_cc.h"

void UserManagerCC::gameStarted(const std::string& gameName, int level, GameModeEnum mode)
{
    gameName_ = gameName;
    gameLevel_ = level;
    gameMode_ = mode;
}

static bool isListedInHistory(const std::string& game, GameModeEnum mode)
{
    return mode != GameModeEnum::brainPower &&
           !VeskUtil::vectorIn({"leveltest", "PracticeQuiz", "LevelFinder", "MonsterQuiz", "AIPracticeQuizBasic",
                                "AIPracticeQuizTimed"},
                               game);
}

void UserManagerCC::gameCompleted(int stars, double seconds, const VeskGameStateCC* state)
{
    if (!current_) return;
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

void UserManagerCC::gameAborted(double seconds, const VeskGameStateCC* state)
{
    if (!current_) return;
    current_->user.playingTime += float(seconds);
    logGameEnd({{"gameCompleted", Value(false)}}, seconds, *state);
}

// --- The event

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
    if (gameName_ == "MonsterQuiz") event["missed"] = Value(state.getTotalProblem() - state.perfectCount);
    if (gameMode_ == GameModeEnum::mission) event["missionId"] = Value(currentMissionId());
    if (auto* log = GameLogGenerator::getInstance(); log->haveSession()) {
        event["gameSessionId"] = Value(log->sessionId);
        event["reference"] = Value(log->getJsonString());
    }
    AppLink::describeGame(event);
    if (isLogged(gameMode_, event["gameCompleted"].asBool())) VeskAnalytics::trackEvent("vmGameComplete", event);
}

// --- History and time

void UserManagerCC::recordGameHistory(const VeskGameStateCC* state)
{
    if (gameName_.empty() || !current_) return;
    HistoryManager::getInstance()->addGameHistory(gameName_, gameLevel_, state->perfectCount > state->missedCount,
                                                  gameMode_ == GameModeEnum::daily);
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
