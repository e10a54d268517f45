#include "tools/localserver/merging/play_history.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "foundation/vesk_time_converter.h"
#include "tools/localserver/fields.h"

namespace localserver
{

static constexpr int64_t kHour = 3600, kDay = 24 * kHour, kWeek = 7 * kDay;
static constexpr char kGames[] = "gameHistory", kFinishTimes[] = "gameFinishDateTime";

void PlayHistory::add(const Json::Value& log, const std::string& installId, int64_t now)
{
    std::vector<std::string> times = getTexts(log, kFinishTimes);
    if (times.empty() && getObject(log, kGames).empty()) return;

    // An app that has missed the reply sends the same games again, with newer ones behind them.
    Json::Value& last = stored_["lastLogs"][installId];
    std::vector<std::string> lastTimes = getTexts(last, kFinishTimes);
    if (!lastTimes.empty() && std::ranges::mismatch(lastTimes, times).in1 == lastTimes.end()) count(last[kGames], -1);
    count(getObject(log, kGames), 1);
    last[kGames] = log[kGames];
    last[kFinishTimes] = log[kFinishTimes];

    for (const std::string& time : times) stored_["finished"][time] = true;
    for (const std::string& time : getTexts(log, "dailyStepDateTime")) stored_["dailySteps"][time] = true;

    // No report counts earlier ones, and the whole history is read and written at every game.
    std::string since = VeskTimeConverter::convert_time_to_GMT_timestamp(now - kWeek);
    for (const char* list : {"finished", "dailySteps"})
        for (const std::string& time : getObject(stored_, list).getMemberNames())
            if (time < since) stored_[list].removeMember(time);
}

void PlayHistory::count(const Json::Value& games, int sign)
{
    for (const std::string& name : games.getMemberNames()) {
        Json::Value& game = stored_["games"][name];
        for (const char* outcome : {"sc", "fc"})
            game[outcome] = game[outcome].asInt64() + int64_t(sign) * getInt(games[name], outcome);
        game["dt"] = std::max(getText(game, "dt"), getText(games[name], "dt"));
        if (game["sc"] == 0 && game["fc"] == 0) stored_["games"].removeMember(name);
    }
}

static int countBetween(const Json::Value& times, int64_t first, int64_t end)
{
    std::string since = VeskTimeConverter::convert_time_to_GMT_timestamp(first);
    std::string until = VeskTimeConverter::convert_time_to_GMT_timestamp(end);
    return int(std::ranges::count_if(times.getMemberNames(),
                                     [&](const std::string& time) { return time >= since && time < until; }));
}

Json::Value PlayHistory::report(int64_t now, double timezoneHours) const
{
    require(std::abs(timezoneHours) <= 24);
    const Json::Value& history = stored_;
    int64_t midnight = now - (now + std::llround(timezoneHours * kHour)) % kDay;
    int64_t tomorrow = midnight + kDay; // from then on a tablet's date was wrong

    Json::Value report;
    report["dailyStepToday"] = countBetween(history["dailySteps"], midnight, tomorrow);
    report["gameCountLast1Days"] = countBetween(history["finished"], now - kDay, tomorrow);
    report["gameCountLast7Days"] = countBetween(history["finished"], now - kWeek, tomorrow);

    std::vector<Json::Value> games;
    for (const std::string& name : history["games"].getMemberNames())
        games.emplace_back(history["games"][name])["gn"] = name;
    std::ranges::stable_sort(games, std::greater(), [](const Json::Value& game) { return game["dt"].asString(); });
    Json::Value& list = report["gameHistoryV"] = Json::arrayValue;
    for (const Json::Value& game : games) list.append(game);
    return report;
}

} // namespace localserver
