#pragma once

#include <map>
#include <string>

#include "users/records/upload_mark.h"

struct ThinkingRawEntryCC {
    int totalCompleted() const { return completed + completedOthers; }

    int maxLevel = 0;
    int completed = 0, completedOthers = 0;
    std::string clearFlag; // see level_flags.h
    std::string lastTimestamp;
    UploadMark needToUpload;
};

struct ThinkingTrophyRawEntryCC {
    bool confirmed = false;    // opened in the collection
    bool rewardPlayed = false; // handed over in the area
    std::string lastTimestamp;
    UploadMark needToUpload;
};

// The brain-power games.
struct ThinkingRawInfoCC {
    int totalStars() const { return numThinkingStars + numThinkingStarsOthers; }
    int totalGauge() const { return numThinkingGauge + numThinkingGaugeOthers; }

    std::map<std::string, ThinkingTrophyRawEntryCC> badgeStatus; // the trophies earned
    std::map<std::string, ThinkingRawEntryCC> thinkingStatus;    // by game
    int numThinkingStars = 0, numThinkingStarsOthers = 0;
    int numThinkingGauge = 0, numThinkingGaugeOthers = 0;
    int attendanceCount = 0;
    std::string attendanceDate = "1970-01-01";
    UploadMark needToUpload;
};
