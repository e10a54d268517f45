#pragma once

#include <map>
#include <string>

#include "users/records/upload_mark.h"

// --- Monsters

struct MonsterRawEntryCC {
    int totalSuccess() const { return numSuccess + numSuccessOthers; }
    int totalFail() const { return numFail + numFailOthers; }

    std::string monsterId;
    int maxScore = 0, lastScore = 0;
    bool isCaptured = false;
    std::string dateCaptured; // until it is caught: of the last try
    std::string lastAssessmentVariationId, lastTimestamp;
    int numSuccess = 0, numSuccessOthers = 0;
    int numFail = 0, numFailOthers = 0;
    UploadMark needToUpload;
};

// --- Missions

struct MissionRawEntryCC {
    int totalClear() const { return numClear + numClearOthers; }

    int progress = 0; // stages won on the way to the next clear
    int numClear = 0, numClearOthers = 0;
    UploadMark needToUpload;
};

struct MissionRawInfoCC {
    std::string currentMissionId;
    std::map<std::string, MissionRawEntryCC> missionStatus;
    UploadMark needToUpload;
};

// --- Free choice

struct FreeChoiceRawEntryCC {
    int maxLevel = 0, lastLevel = 0;
    std::string clearFlag; // see level_flags.h
    std::string lastTimestamp;
    UploadMark needToUpload;
};

struct FreeChoiceRawInfoCC {
    std::string lastFreechoiceGameName, lastTimestamp;
    std::map<std::string, FreeChoiceRawEntryCC> freechoiceStatus; // by game
    UploadMark needToUpload;
};

// --- Practice challenges

struct PracticeUnitRawDataCC {
    int totalTry() const { return numTry + numTryOthers; }

    std::string challengeId;
    int numTotal = 0, numSolved = 0; // at the last try
    int numTrophy = 0;               // at the best
    int numTry = 0, numTryOthers = 0;
    std::string lastTimestamp;
    UploadMark needToUpload;
};

struct PracticeRawInfoCC {
    int challengeDay = 0, challengeUnitIndex = 1;
    std::map<std::string, PracticeUnitRawDataCC> practiceUnitStatus;
    std::string gameFlag;
    UploadMark needToUpload;
};
