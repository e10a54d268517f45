#pragma once

#include <cstdint>
#include <json/value.h>
#include <string>

namespace localserver
{

// The games that a child has finished, for the reports. Works on the JSON that the store keeps.
class PlayHistory
{
public:
    explicit PlayHistory(Json::Value& stored) : stored_(stored) {}

    void add(const Json::Value& log, const std::string& installId, int64_t now);
    Json::Value report(int64_t now, double timezoneHours) const;

private:
    void count(const Json::Value& games, int sign);

    // "games": by "game^level"; "finished", "dailySteps": the last week's times as keys; "lastLogs": by install
    Json::Value& stored_;
};

} // namespace localserver
