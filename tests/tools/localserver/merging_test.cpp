#include "foundation/vesk_time_converter.h"
#include "tests/tools/localserver/served.h"
#include "tools/localserver/merging/child_record.h"
#include "tools/localserver/merging/play_history.h"

using namespace localserver;

class MergingTest : public Served
{
protected:
    // With the number of the last offer that the install has taken, like the app.
    void send(const std::string& from, const std::string& members)
    {
        Json::Value upload = json("{" + members + "}");
        upload["medalMigrationCount"] = taken[from];
        ChildRecord(stored).merge(upload, {from, "tablet " + from});
    }
    Json::Value offer(const std::string& to) { return ChildRecord(stored).offerTo({to, ""}); }
    void take(const std::string& to) { taken[to] = offer(to)["medalMigrationCount"].asInt(); }

    Json::Value stored;
    std::map<std::string, int> taken;
};

TEST_F(MergingTest, TwoInstallsEndTheSameInAnyOrderAndHoweverOften)
{
    struct Case {
        std::string name, a, b, merged;
    };
    for (const Case& test : std::initializer_list<Case>{
             {"numStars", "3", "4", "{'here':3,'others':4}"},
             {"playingTime", "1.5", "2", "{'here':1.5,'others':2.0}"},
             {"freechoiceInfo",
              "{'freechoiceStatus':{'G':{'maxLevel':5,'lastLevel':5,'clearFlag':'10001','lastTimestamp':'1'}}}",
              "{'freechoiceStatus':{'G':{'maxLevel':2,'lastLevel':2,'clearFlag':'01','lastTimestamp':'2'},'H':{'"
              "maxLevel':1}}}",
              "{'freechoiceStatus':{'G':{'maxLevel':5,'lastLevel':2,'clearFlag':'11001','lastTimestamp':'2'},'H':{'"
              "maxLevel':1}}}"},
             {"monsterInfo",
              "{'m':{'isCaptured':true,'dateCaptured':'1','maxScore':90,'lastScore':90,'numFail':0,'lastTimestamp':'1'}"
              "}",
              "{'m':{'isCaptured':false,'dateCaptured':'2','maxScore':40,'lastScore':40,'numFail':1,'lastTimestamp':'2'"
              "}}",
              "{'m':{'isCaptured':true,'dateCaptured':'1','maxScore':90,'lastScore':40,'numFail':{'here':0,'others':1},"
              "'lastTimestamp':'2'}}"},
             {"missionInfo", "{'missionStatus':{'M':{'progress':2}}}", "{'missionStatus':{'M':{'progress':4}}}",
              "{'missionStatus':{'M':{'progress':4}}}"},
             {"dailyInfo", "{'dailyLevel':3,'lastTimestamp':'1'}", "{'dailyLevel':2,'lastTimestamp':'2'}",
              "{'dailyLevel':2,'lastTimestamp':'2'}"},
             {"dailyV2Info",
              "{'currentCostume':2,'costumeFlag':'010','unitStatus':{'u':{'itemIndex':7,'lastTimestamp':'1'}}}",
              "{'currentCostume':0,'costumeFlag':'000','unitStatus':{'u':{'itemIndex':1,'lastTimestamp':'2'}}}",
              "{'currentCostume':2,'costumeFlag':'010','unitStatus':{'u':{'itemIndex':7,'lastTimestamp':'2'}}}"},
             {"dailyV2Info", "{'unitStatus':{'u':{'itemIndex':3,'path':1,'lastTimestamp':'2'}}}",
              "{'unitStatus':{'u':{'itemIndex':0,'path':2,'lastTimestamp':'1'}}}",
              "{'unitStatus':{'u':{'itemIndex':0,'path':2,'lastTimestamp':'2'}}}"},
             {"practiceAIInfo", "{'timeLimit':{'recordStatus':{'TL1':{'numSolved':9,'lastTimestamp':'1'}}}}",
              "{'timeLimit':{'recordStatus':{'TL1':{'numSolved':4,'lastTimestamp':'2'}}}}",
              "{'timeLimit':{'recordStatus':{'TL1':{'numSolved':9,'lastTimestamp':'2'}}}}"},
             {"isHidden", "true", "true", "null"},
         })
        for (std::string order : {"ab", "ba", "abab", "bbaab"}) {
            stored = {};
            for (char from : order) send({from}, "'" + test.name + "':" + (from == 'a' ? test.a : test.b));
            EXPECT_EQ(offer("a")[test.name], json(test.merged)) << test.name << " " << order;
        }
}

TEST_F(MergingTest, AStaleInstallUndoesNoChangeButMayTakeItBack)
{
    send("a", "'name':'Ann'");
    take("b");
    send("b", "'name':'Anna'");
    send("a", "'name':'Ann'");
    EXPECT_EQ(offer("a")["name"], "Anna");
    send("a", "'name':'Ann'");
    EXPECT_EQ(offer("b")["name"], "Anna") << "that reply never arrived";

    take("a");
    send("a", "'name':'Ann'");
    send("b", "'name':'Anna'");
    EXPECT_EQ(offer("b")["name"], "Ann");
}

TEST_F(MergingTest, AClearedMissionBeginsAgain)
{
    send("a", "'missionInfo':{'missionStatus':{'M':{'progress':4}}}");
    take("b");
    send("b", "'missionInfo':{'missionStatus':{'M':{'progress':0}}}");
    send("a", "'missionInfo':{'missionStatus':{'M':{'progress':4}}}");
    EXPECT_EQ(offer("a")["missionInfo"]["missionStatus"]["M"]["progress"], 0);
}

TEST_F(MergingTest, AnAppThatKnowsNoPathsGoesOnAlongThem)
{
    send("new", "'dailyV2Info':{'unitStatus':{'u':{'itemIndex':0,'path':2}}}");
    take("old");
    send("old", "'dailyV2Info':{'unitStatus':{'u':{'itemIndex':3}}}");
    EXPECT_EQ(offer("old")["dailyV2Info"]["unitStatus"]["u"]["itemIndex"], 3);
}

TEST_F(MergingTest, TheLastPlayNamesItsDevice)
{
    send("a", "'lastPlayTimestamp':'2026-03-02 10:00:00'");
    send("b", "'lastPlayTimestamp':'2026-03-02 10:00:00'");
    send("c", "'lastPlayTimestamp':'2026-03-01 10:00:00'");
    EXPECT_EQ(offer("c")["lastPlayDeviceName"], "tablet a");
    EXPECT_EQ(offer("c")["lastPlayInstallId"], "a");
}

TEST_F(MergingTest, GamesThatAreToldAgainCountOnce)
{
    Json::Value first =
        json("{'gameHistory':{'G^1':{'sc':1,'fc':0,'dt':'2026-03-01 15:00:00'}},"
             "'gameFinishDateTime':['2026-03-01 15:00:00'],'dailyStepDateTime':['2026-03-01 15:00:00']}");
    Json::Value again = json("{'gameHistory':{'G^2':{'sc':1,'fc':1,'dt':'2026-03-01 17:00:00'}},"
                             "'gameFinishDateTime':['2026-03-01 15:00:00','2026-03-01 17:00:00'],"
                             "'dailyStepDateTime':['2026-03-01 15:00:00','2026-03-01 17:00:00']}");
    Json::Value old =
        json("{'gameHistory':{'A^1':{'sc':1,'dt':'2026-02-20 08:00:00'},'G^2':{'sc':1,'dt':'2026-02-27 08:00:00'}},"
             "'gameFinishDateTime':['2026-02-20 08:00:00','2026-02-27 08:00:00']}");
    int64_t now = VeskTimeConverter::convert_GMT_timestamp_to_time("2026-03-02 01:00:00");
    PlayHistory history(stored);
    for (auto [log, from] : {std::pair(first, "a"), {first, "a"}, {old, "b"}, {again, "a"}, {again, "a"}})
        history.add(log, from, now);

    EXPECT_EQ(history.report(now, 8),
              json("{'dailyStepToday':1,'gameCountLast1Days':2,'gameCountLast7Days':3,'gameHistoryV':["
                   "{'gn':'G^2','sc':2,'fc':1,'dt':'2026-03-01 17:00:00'},{'gn':'A^1','sc':1,'fc':0,'dt':'2026-02-20 "
                   "08:00:00'}]}"));
    EXPECT_EQ(history.report(now, 0)["dailyStepToday"], 0);
    EXPECT_EQ(history.report(now, -3.5)["dailyStepToday"], 2);
}

TEST_F(MergingTest, WhatATabletDatesAheadIsntTodaysEveryDay)
{
    int64_t before = VeskTimeConverter::convert_GMT_timestamp_to_time("2026-03-09 12:00:00");
    PlayHistory history(stored);
    history.add(json("{'gameFinishDateTime':['2026-05-04 10:00:00'],'dailyStepDateTime':['2026-05-04 10:00:00']}"), "a",
                before);
    for (auto [day, count] : {std::pair("2026-03-09", 0), {"2026-05-04", 1}, {"2026-05-05", 0}}) {
        int64_t now = VeskTimeConverter::convert_GMT_timestamp_to_time(day + std::string(" 09:59:00"));
        EXPECT_EQ(history.report(now, 0)["dailyStepToday"], count) << day;
    }
    EXPECT_EQ(history.report(before, 0)["gameCountLast7Days"], 0);
}

TEST_F(MergingTest, TheTimesOfGamesAreKeptForAWeek)
{
    stored = json("{'finished':{'2016-03-09 12:00:00':true},'dailySteps':{'2016-03-09 12:00:00':true}}");
    Json::Value log = json("{'gameFinishDateTime':['2026-03-02 11:59:59','2026-03-02 12:00:00'],"
                           "'dailyStepDateTime':['2026-03-02 11:59:59','2026-03-02 12:00:00']}");
    int64_t now = VeskTimeConverter::convert_GMT_timestamp_to_time("2026-03-09 12:00:00");
    PlayHistory history(stored);
    history.add(log, "a", now);
    EXPECT_EQ(history.report(now, 0)["gameCountLast7Days"], 1);
    for (const char* list : {"finished", "dailySteps"})
        EXPECT_EQ(stored[list], json("{'2026-03-02 12:00:00':true}")) << list;
}
