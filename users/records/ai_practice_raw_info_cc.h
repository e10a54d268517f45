#pragma once

#include <map>
#include <string>

#include "users/records/upload_mark.h"

// One kind of practice with one operation.
struct AIPracticeRawEntryCC {
    int totalRing() const { return numRing + numRingOthers; }
    int totalCompleted() const { return numCompleted + numCompletedOthers; }

    int currentLevel = 0;
    int numRing = 0, numRingOthers = 0;
    int numCompleted = 0, numCompletedOthers = 0;
    UploadMark needToUpload;
};

struct AIPracticeBasicRawEntryCC : AIPracticeRawEntryCC {
    int currentGuage = 0; // as files and the server spell it
};

struct AIPracticeTimedRecordRawEntryCC {
    int numSolved = 0;
    std::string lastTimestamp;
    UploadMark needToUpload;
};

struct AIPracticeTimedRawEntryCC : AIPracticeRawEntryCC {
    std::map<std::string, AIPracticeTimedRecordRawEntryCC> recordStatus; // the best of each level: "TL3"
};

struct AIPracticeBadgeRawEntryCC {
    bool confirmed = false; // opened in the collection
    std::string lastTimestamp;
    UploadMark needToUpload;
};

struct AIPracticeRawInfoCC {
    std::map<std::string, AIPracticeBadgeRawEntryCC> badgeStatus; // those earned
    AIPracticeBasicRawEntryCC basic, basicMul, basicDiv;
    AIPracticeTimedRawEntryCC timeLimit, timeLimitMul, timeLimitDiv;
    UploadMark needToUpload;
};
