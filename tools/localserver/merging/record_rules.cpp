#include "tools/localserver/merging/record_rules.h"

namespace localserver
{

using enum Merge;

const Rule* Rule::find(const std::string& member) const
{
    for (const Rule& rule : members)
        if (!rule.name || rule.name == member) return &rule;
    return nullptr;
}

static Rule number(const char* name, Merge merge)
{
    return {name, merge, &Json::Value::isInt, {}};
}

static Rule seconds(const char* name)
{
    return {name, count, &Json::Value::isNumeric, {}};
}

static Rule text(const char* name, Merge merge)
{
    return {name, merge, &Json::Value::isString, {}};
}

static Rule flag(const char* name, Merge merge)
{
    return {name, merge, &Json::Value::isBool, {}};
}

static Rule object(const char* name, std::vector<Rule> rules)
{
    return {name, members, &Json::Value::isObject, std::move(rules)};
}

static Rule entries(const char* name, std::vector<Rule> rules)
{
    return object(name, {object(nullptr, std::move(rules))});
}

static Rule timestamp()
{
    return text("lastTimestamp", greatest);
}

static Rule badges()
{
    return entries("badgeStatus", {flag("confirmed", greatest), flag("rewardPlayed", greatest), timestamp()});
}

static Rule monsters()
{
    return entries("monsterInfo", {number("numSuccess", count), number("numFail", count), number("maxScore", greatest),
                                   number("lastScore", newest), text("lastAssessmentVariationId", newest),
                                   flag("isCaptured", greatest), text("dateCaptured", capture), timestamp()});
}

static Rule missions()
{
    return object("missionInfo", {text("currentMissionId", choice),
                                  entries("missionStatus", {number("progress", progress), number("numClear", count)})});
}

static Rule freeChoice()
{
    Rule games = entries("freechoiceStatus", {number("maxLevel", greatest), number("lastLevel", newest),
                                              text("clearFlag", mask), timestamp()});
    return object("freechoiceInfo", {games, text("lastFreechoiceGameName", newest), timestamp()});
}

static Rule thinking()
{
    Rule games = entries("thinkingStatus", {number("maxLevel", greatest), number("completed", count),
                                            text("clearFlag", mask), timestamp()});
    return object("thinkingInfo",
                  {games, badges(), number("numThinkingStars", count), number("numThinkingGauge", count),
                   number("attendanceCount", greatest), text("attendanceDate", greatest)});
}

static Rule dailyCourse()
{
    Rule course = object("dailyInfo", {entries("dailyUnitDataDict", {number("numFinish", greatest)}), timestamp(),
                                       number("dailyLevel", newest), number("repeatedLevel", newest)});
    for (const char* name :
         {"vehicleNo", "costumeNo", "mappieceDay", "currentSeason", "currentUnitIndex", "currentStepIndex",
          "currentItemIndex", "currentMapIndex", "currentMapRoute", "currentDayInMap", "currentDay"})
        course.members.push_back(number(name, choice));
    return course;
}

static Rule dailyPlan()
{
    Rule units = entries("unitStatus",
                         {text("label", newest), number("itemIndex", progress), number("path", greatest), timestamp()});
    return object("dailyV2Info", {units, number("currentCostume", choice), number("currentVehicle", choice),
                                  text("costumeFlag", mask), text("vehicleFlag", mask)});
}

static Rule practice()
{
    Rule units = entries("practiceUnitStatus", {number("numTotal", newest), number("numSolved", newest),
                                                number("numTrophy", greatest), number("numTry", count), timestamp()});
    return object("practiceInfo", {units, number("challengeDay", choice), number("challengeUnitIndex", choice)});
}

static Rule aiPractice()
{
    Rule record = object("practiceAIInfo", {badges()});
    Rule bests = entries("recordStatus", {number("numSolved", greatest), timestamp()});
    for (const char* name : {"basic", "basicMul", "basicDiv", "timeLimit", "timeLimitMul", "timeLimitDiv"})
        record.members.push_back(object(name, {number("currentLevel", progress), number("currentGuage", choice),
                                               number("numRing", count), number("numCompleted", count), bests}));
    return record;
}

const Rule& getRecordRule()
{
    static const Rule record =
        object("", {text("name", choice), number("birthYear", choice), number("birthMonth", choice),
                    object("userOptions", {flag(nullptr, choice)}), seconds("playingTime"), seconds("nonplayingTime"),
                    number("numKeys", count), number("numStars", count), monsters(), missions(), freeChoice(),
                    thinking(), dailyCourse(), dailyPlan(), practice(), aiPractice()});
    return record;
}

} // namespace localserver
