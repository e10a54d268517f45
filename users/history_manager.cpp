#include "users/history_manager.h"

#include "engine/services/files.h"
#include "engine/services/value_file.h"
#include "foundation/record_file.h"
#include "foundation/time_manager_cc.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "users/records/record_place.h"
#include "users/user_manager_cc.h"

HistoryManager* HistoryManager::getInstance()
{
    static HistoryManager manager;
    return &manager;
}

// --- The file

static auto findGame(auto& games, const std::string& userId, const std::string& gameName, int level)
{
    return std::ranges::find_if(
        games, [&](auto& game) { return game.userId == userId && game.gameName == gameName && game.level == level; });
}

static std::string getPath()
{
    return Files::getInstance()->getWritablePath() + "history_manager";
}

void HistoryManager::restore()
{
    log_ = {};
    requests_.clear();
    serverHistory = {};
    ++restores_;

    ValueMap stored = readValueMap(getPlaceToRead(getPath()));
    for (Value& item : stored["gameHistoryV"].asVector()) {
        ValueMap& game = item.asMap();
        std::string userId = game["userId"].asString(), gameName = game["gameName"].asString();
        int level = game["level"].asInt();
        auto& games = log_.gameHistoryV;
        auto row = findGame(games, userId, gameName, level); // a file put together from two may hold it twice
        if (row == games.end()) row = games.insert(row, {userId, gameName, level, 0, 0, ""});
        row->successCount += game["successCount"].asInt();
        row->failCount += game["failCount"].asInt();
        row->lastDateTime = std::max(row->lastDateTime, game["lastDateTime"].asString());
    }
    auto read = [&](const char* name, std::vector<Moment>& moments) {
        for (Value& item : stored[name].asVector())
            moments.push_back({item.asMap()["userId"].asString(), item.asMap()["dateTime"].asString()});
    };
    read("gameFinishDateTimeV", log_.gameFinishDateTimeV);
    read("dailyStepDateTimeV", log_.dailyStepDateTimeV);
}

void HistoryManager::save() const
{
    ValueMap stored;
    ValueVector& games = stored["gameHistoryV"].asVector();
    for (const GameHistory& game : log_.gameHistoryV)
        games.emplace_back(ValueMap{{"userId", Value(game.userId)},
                                    {"gameName", Value(game.gameName)},
                                    {"level", Value(game.level)},
                                    {"successCount", Value(game.successCount)},
                                    {"failCount", Value(game.failCount)},
                                    {"lastDateTime", Value(game.lastDateTime)}});
    auto write = [&](const char* name, const std::vector<Moment>& moments) {
        ValueVector& items = stored[name].asVector();
        for (const Moment& moment : moments)
            items.emplace_back(ValueMap{{"userId", Value(moment.userId)}, {"dateTime", Value(moment.dateTime)}});
    };
    write("gameFinishDateTimeV", log_.gameFinishDateTimeV);
    write("dailyStepDateTimeV", log_.dailyStepDateTimeV);
    writeRecordFile(stored, getPlaceToSave(getPath()), "Saving user data failed");
}

// --- The log

void HistoryManager::addGameHistory(const std::string& gameName, int level, bool success, bool isDailyStep)
{
    std::string userId = UserManagerCC::getInstance()->currentUserId, now = TimeManagerCC::getDateTime();
    auto& games = log_.gameHistoryV;
    auto game = findGame(games, userId, gameName, level);
    if (game == games.end()) game = games.insert(game, {userId, gameName, level, 0, 0, now});
    ++(success ? game->successCount : game->failCount);
    game->lastDateTime = now;
    log_.gameFinishDateTimeV.push_back({userId, now});
    if (isDailyStep) log_.dailyStepDateTimeV.push_back({userId, now});
    save();
    setHistory(userId);
}

Json::Value HistoryManager::getJsonAll(const std::string& userId) const
{
    Json::Value json;
    Json::Value& games = json["gameHistory"] = Json::objectValue;
    for (const GameHistory& game : log_.gameHistoryV) {
        if (game.userId != userId) continue;
        Json::Value& item = games[game.gameName + "^" + std::to_string(game.level)];
        item["sc"] = game.successCount;
        item["fc"] = game.failCount;
        item["dt"] = game.lastDateTime;
    }
    auto write = [&](const char* name, const std::vector<Moment>& moments) {
        Json::Value& times = json[name] = Json::arrayValue;
        for (const Moment& moment : moments)
            if (moment.userId == userId) times.append(moment.dateTime);
    };
    write("gameFinishDateTime", log_.gameFinishDateTimeV);
    write("dailyStepDateTime", log_.dailyStepDateTimeV);
    return json;
}

// Games that were added while the request was on its way stay.
void HistoryManager::forget(const Log& sent, const std::string& userId)
{
    auto& games = log_.gameHistoryV;
    for (const GameHistory& done : sent.gameHistoryV) {
        auto game = findGame(games, userId, done.gameName, done.level);
        if (done.userId != userId || game == games.end()) continue;
        game->successCount -= done.successCount;
        game->failCount -= done.failCount;
        if (game->successCount <= 0 && game->failCount <= 0) games.erase(game);
    }
    for (auto moments : {&Log::gameFinishDateTimeV, &Log::dailyStepDateTimeV}) {
        auto count = std::ranges::count(sent.*moments, userId, &Moment::userId);
        std::erase_if(log_.*moments, [&](const Moment& moment) { return moment.userId == userId && count-- > 0; });
    }
    save();
}

void HistoryManager::removeChild(const std::string& userId)
{
    forget(Log(log_), userId);
}

// --- The server

void HistoryManager::setHistory(const std::string& userId)
{
    fetchHistory(userId, {});
}

void HistoryManager::sendWaiting()
{
    if (!requests_.empty()) return;
    std::set<std::string> waiting;
    for (const GameHistory& game : log_.gameHistoryV)
        if (UserManagerCC::getInstance()->findUserInfo(game.userId)) waiting.insert(game.userId);
    for (const std::string& userId : waiting) setHistory(userId);
}

void HistoryManager::fetchHistory(const std::string& userId, Completion completion)
{
    requests_.push_back({userId, AccountManagerCC::getInstance()->getAccountId(), std::move(completion)});
    if (requests_.size() == 1) sendNext();
}

void HistoryManager::sendNext()
{
    if (requests_.empty()) return;
    auto onReply = [this, sent = log_, restores = restores_](bool succeeded, Json::Value& data) {
        if (restores != restores_) return;
        Request request = std::move(requests_.front());
        requests_.pop_front();
        if (succeeded) forget(sent, request.userId);
        sendNext();
        if (!request.completion) return;
        if (succeeded) serverHistory = data;
        request.completion(succeeded, data);
    };
    const Request& request = requests_.front();
    NetworkManagerCC::getInstance()->setHistory(request.accountId, request.userId, getJsonAll(request.userId), onReply,
                                                bool(request.completion));
}
