#pragma once

// Every record's fields, listed once for all who walk them: RecordReader, RecordWriter and
// UploadWriter. A walker has
//   field    a plain value, and what a file without it means
//   local    one that is never uploaded
//   key      what an entry is filed under
//   options  switches by name
//   counter  this device's share and that of the others
//   mark     the record's upload mark, and what a file without it means
//   part     a record within, uploaded when it is marked
//   block    the same, but replaced whole when it is read and kept when it is missing
//   entries  records by key
//   list     records in order

#include "users/records/user_ext_raw_info_cc.h"
#include "users/records/user_raw_info_cc.h"

struct EntryRules {
    bool uploadAll = false;      // also those without a mark
    bool serverSendsAll = false; // what it leaves out is gone
};

void walk(auto& w, MonsterRawEntryCC& r)
{
    w.key("monsterId", r.monsterId);
    w.field("maxScore", r.maxScore);
    w.field("lastScore", r.lastScore);
    w.field("isCaptured", r.isCaptured);
    w.field("dateCaptured", r.dateCaptured);
    w.field("lastAssessmentVariationId", r.lastAssessmentVariationId);
    w.field("lastTimestamp", r.lastTimestamp);
    w.counter("numSuccess", r.numSuccess, r.numSuccessOthers);
    w.counter("numFail", r.numFail, r.numFailOthers);
    w.mark(r.needToUpload);
}

// --- Missions and free choice

void walk(auto& w, MissionRawEntryCC& r)
{
    w.field("progress", r.progress);
    w.counter("numClear", r.numClear, r.numClearOthers);
    w.mark(r.needToUpload);
}

void walk(auto& w, MissionRawInfoCC& r)
{
    w.field("currentMissionId", r.currentMissionId);
    w.entries("missionStatus", r.missionStatus);
    w.mark(r.needToUpload);
}

void walk(auto& w, FreeChoiceRawEntryCC& r)
{
    w.field("maxLevel", r.maxLevel);
    w.field("lastLevel", r.lastLevel);
    w.field("clearFlag", r.clearFlag);
    w.field("lastTimestamp", r.lastTimestamp);
    w.mark(r.needToUpload);
}

void walk(auto& w, FreeChoiceRawInfoCC& r)
{
    w.field("lastFreechoiceGameName", r.lastFreechoiceGameName);
    w.field("lastTimestamp", r.lastTimestamp);
    w.entries("freechoiceStatus", r.freechoiceStatus);
    if (!w.isFile()) w.mark(r.needToUpload); // a file has only those of the entries
}

// --- Brain power

void walk(auto& w, ThinkingRawEntryCC& r)
{
    w.field("maxLevel", r.maxLevel);
    w.counter("completed", r.completed, r.completedOthers);
    w.field("clearFlag", r.clearFlag);
    w.field("lastTimestamp", r.lastTimestamp);
    w.mark(r.needToUpload);
}

void walk(auto& w, ThinkingTrophyRawEntryCC& r)
{
    w.field("confirmed", r.confirmed);
    w.field("rewardPlayed", r.rewardPlayed);
    w.field("lastTimestamp", r.lastTimestamp);
    w.mark(r.needToUpload);
}

void walk(auto& w, ThinkingRawInfoCC& r)
{
    w.counter("numThinkingStars", r.numThinkingStars, r.numThinkingStarsOthers);
    w.counter("numThinkingGauge", r.numThinkingGauge, r.numThinkingGaugeOthers);
    w.field("attendanceCount", r.attendanceCount);
    w.field("attendanceDate", r.attendanceDate, ThinkingRawInfoCC().attendanceDate);
    w.entries("thinkingStatus", r.thinkingStatus);
    w.entries("badgeStatus", r.badgeStatus);
    w.mark(r.needToUpload);
}

// --- The daily adventure

void walk(auto& w, DailyUnitRawData& r)
{
    w.field("numFinish", r.numFinish);
}

void walk(auto& w, DailyStepHistoryRawEntryCC& r)
{
    w.field("finishDate", r.finishDate);
    w.field("courseLevel", r.courseLevel);
    w.field("unitIndex", r.unitIndex);
    w.field("stepIndex", r.stepIndex);
}

void walk(auto& w, DailyUnitHistoryRawEntryCC& r)
{
    w.field("unitId", r.unitId);
    w.field("isMonsterCaptured", r.isMonsterCaptured);
    w.field("finishDate", r.finishDate);
}

void walk(auto& w, DailyRawInfoCC& r)
{
    w.field("dailyLevel", r.dailyLevel);
    w.field("repeatedLevel", r.repeatedLevel);
    w.field("vehicleNo", r.vehicleNo);
    w.field("costumeNo", r.costumeNo);
    w.field("mappieceDay", r.mappieceDay);
    w.field("currentSeason", r.currentSeason);
    w.field("currentUnitIndex", r.currentUnitIndex);
    w.field("currentStepIndex", r.currentStepIndex);
    w.field("currentItemIndex", r.currentItemIndex);
    w.field("currentMapIndex", r.currentMapIndex);
    w.field("currentMapRoute", r.currentMapRoute);
    w.field("currentDayInMap", r.currentDayInMap);
    w.field("currentDay", r.currentDay);
    w.field("lastTimestamp", r.lastTimestamp);
    w.entries("dailyUnitDataDict", r.dailyUnitDataDict, {.uploadAll = true});
    if (w.isFile()) {
        w.list("dailyStepHistory", r.dailyStepHistory);
        w.list("dailyUnitHistory", r.dailyUnitHistory);
    }
    w.mark(r.needToUpload);
}

void walk(auto& w, DailyPlanUnitRaw& r)
{
    w.field("label", r.label);
    w.field("itemIndex", r.itemIndex);
    w.field("path", r.path);
    w.field("lastTimestamp", r.lastTimestamp);
    w.mark(r.needToUpload, false);
}

void walk(auto& w, DailyCostumeRaw& r)
{
    const DailyCostumeRaw none;
    w.field("currentCostume", r.currentCostume, none.currentCostume);
    w.field("currentVehicle", r.currentVehicle, none.currentVehicle);
    w.field("costumeFlag", r.costumeFlag, none.costumeFlag);
    w.field("vehicleFlag", r.vehicleFlag, none.vehicleFlag);
}

void walk(auto& w, DailyPlanRaw& r)
{
    if (w.isFile()) {
        w.entries("unitRawM", r.unitRawM);
        w.part("costumeRaw", r.costumeRaw);
    } else {
        w.entries("unitStatus", r.unitRawM, {.serverSendsAll = true});
        walk(w, r.costumeRaw);
    }
    w.mark(r.needToUpload, false);
}

// --- Practice

void walk(auto& w, PracticeUnitRawDataCC& r)
{
    w.key("challengeId", r.challengeId);
    w.field("numTotal", r.numTotal);
    w.field("numSolved", r.numSolved);
    w.field("numTrophy", r.numTrophy);
    w.counter("numTry", r.numTry, r.numTryOthers);
    w.field("lastTimestamp", r.lastTimestamp);
    w.mark(r.needToUpload);
}

void walk(auto& w, PracticeRawInfoCC& r)
{
    w.field("challengeDay", r.challengeDay);
    w.field("challengeUnitIndex", r.challengeUnitIndex, 1);
    w.local("gameFlag", r.gameFlag);
    w.entries("practiceUnitStatus", r.practiceUnitStatus, {.uploadAll = true});
    w.mark(r.needToUpload);
}

void walk(auto& w, AIPracticeRawEntryCC& r)
{
    w.field("currentLevel", r.currentLevel);
    w.counter("numRing", r.numRing, r.numRingOthers);
    w.counter("numCompleted", r.numCompleted, r.numCompletedOthers);
    w.mark(r.needToUpload);
}

void walk(auto& w, AIPracticeBasicRawEntryCC& r)
{
    walk(w, static_cast<AIPracticeRawEntryCC&>(r));
    w.field("currentGuage", r.currentGuage);
}

void walk(auto& w, AIPracticeTimedRecordRawEntryCC& r)
{
    w.field("numSolved", r.numSolved);
    w.field("lastTimestamp", r.lastTimestamp);
    w.mark(r.needToUpload);
}

void walk(auto& w, AIPracticeTimedRawEntryCC& r)
{
    walk(w, static_cast<AIPracticeRawEntryCC&>(r));
    w.entries("recordStatus", r.recordStatus);
}

void walk(auto& w, AIPracticeBadgeRawEntryCC& r)
{
    w.field("confirmed", r.confirmed);
    w.field("lastTimestamp", r.lastTimestamp);
    w.mark(r.needToUpload);
}

void walk(auto& w, AIPracticeRawInfoCC& r)
{
    w.block("basic", r.basic);
    w.block("basicMul", r.basicMul);
    w.block("basicDiv", r.basicDiv);
    w.block("timeLimit", r.timeLimit);
    w.block("timeLimitMul", r.timeLimitMul);
    w.block("timeLimitDiv", r.timeLimitDiv);
    w.entries("badgeStatus", r.badgeStatus);
    w.mark(r.needToUpload);
}

// --- The child

void walk(auto& w, UserRawInfoCC& r)
{
    w.field("userId", r.userId);
    w.field("accountId", r.accountId);
    w.field("groupId", r.groupId);
    w.local("internalId", r.internalId);
    w.options("userOptions", r.userOptions);
    w.field("name", r.name);
    w.field("birthMonth", r.birthMonth);
    w.field("birthYear", r.birthYear);
    w.field("medalMigrationCount", r.medalMigrationCount);
    w.field("isSync", r.isSync);
    w.local("isHidden", r.isHidden);
    w.counter("playingTime", r.playingTime, r.playingTimeOthers);
    w.counter("nonplayingTime", r.nonplayingTime, r.nonplayingTimeOthers);
    w.counter("numKeys", r.numKeys, r.numKeysOthers);
    w.counter("numStars", r.numStars, r.numStarsOthers);
    w.field("lastPlayTimestamp", r.lastPlayTimestamp);
    w.local("lastPlayDeviceName", r.lastPlayDeviceName);
    w.local("lastPlayInstallId", r.lastPlayInstallId);
    w.entries("monsterInfo", r.monsterInfo, {.serverSendsAll = true});
    w.part("dailyInfo", r.dailyInfo);
    w.part("missionInfo", r.missionInfo);
    w.part("freechoiceInfo", r.freechoiceInfo);
    w.part("thinkingInfo", r.thinkingInfo);
    w.part("practiceInfo", r.practiceInfo);
    w.part("practiceAIInfo", r.practiceAIInfo);
    w.mark(r.needToUpload);
}

void walk(auto& w, GameHistoryRawEntryCC& r)
{
    w.local("installId", r.installId);
    w.field("logNum", r.logNum);
    w.field("gameName", r.gameName);
    w.field("level", r.level);
    w.field("timestamp", r.timestamp);
    w.field("numSolved", r.numSolved);
    w.field("numTotal", r.numTotal);
    w.mark(r.needToUpload);
}

void walk(auto& w, UserExtRawInfoCC& r)
{
    w.field("userId", r.userId);
    w.field("didFirstDownload", r.didFirstDownload);
    w.field("lastUpdateDate", r.lastUpdateDate);
    w.list("gameHistory", r.gameHistory);
    w.counter("countInDay", r.countInDay, r.countInDayOthers);
    w.counter("countInWeek", r.countInWeek, r.countInWeekOthers);
    w.mark(r.needToUpload);
}
