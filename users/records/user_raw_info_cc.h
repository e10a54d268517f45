#pragma once

#include "users/records/ai_practice_raw_info_cc.h"
#include "users/records/daily_raw_info_cc.h"
#include "users/records/progress_raw_info_cc.h"
#include "users/records/thinking_raw_info_cc.h"

// Who a child is and how far it has come. In all records a counter holds what was counted on
// this device and its twin "...Others" what the server knows of the others; screens show the
// total. Times are UTC texts, "2024-03-05 10:00:00".
struct UserRawInfoCC {
    bool isBound() const { return isSync && !accountId.empty(); } // to an account
    int totalKeys() const { return numKeys + numKeysOthers; }
    int totalStars() const { return numStars + numStarsOthers; }
    float totalPlayingTime() const { return playingTime + playingTimeOthers; }
    float totalNonplayingTime() const { return nonplayingTime + nonplayingTimeOthers; }

    std::string userId, accountId, groupId, internalId;
    std::map<std::string, bool> userOptions;
    std::string name;
    int birthMonth = 0, birthYear = 0, medalMigrationCount = 0;
    bool isSync = false, isHidden = false;

    float playingTime = 0, playingTimeOthers = 0; // seconds
    float nonplayingTime = 0, nonplayingTimeOthers = 0;
    int numKeys = 0, numKeysOthers = 0;
    int numStars = 0, numStarsOthers = 0;
    std::string lastPlayTimestamp, lastPlayDeviceName, lastPlayInstallId;

    std::map<std::string, MonsterRawEntryCC> monsterInfo; // those that it has met
    DailyRawInfoCC dailyInfo;
    MissionRawInfoCC missionInfo;
    FreeChoiceRawInfoCC freechoiceInfo;
    ThinkingRawInfoCC thinkingInfo;
    PracticeRawInfoCC practiceInfo;
    AIPracticeRawInfoCC practiceAIInfo;
    UploadMark needToUpload; // without it no part is sent
};
