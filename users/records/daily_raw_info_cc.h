#pragma once

#include <map>
#include <string>
#include <vector>

#include "users/records/upload_mark.h"

// --- The course, and what the first daily adventure kept

struct DailyUnitRawData {
    int numFinish = 0;
};

struct DailyStepHistoryRawEntryCC {
    std::string finishDate;
    int courseLevel = 0, unitIndex = 0, stepIndex = 0;
};

struct DailyUnitHistoryRawEntryCC {
    std::string unitId;
    bool isMonsterCaptured = false;
    std::string finishDate;
};

struct DailyRawInfoCC {
    int dailyLevel = 0;    // the course, from 1; 0: none chosen yet
    int repeatedLevel = 0; // was complete when the child was set to it, so that no level-up is due there
    int vehicleNo = 0, costumeNo = 0, mappieceDay = 0, currentSeason = 0;
    int currentUnitIndex = 0, currentStepIndex = 0, currentItemIndex = 0;
    int currentMapIndex = 0, currentMapRoute = 0, currentDayInMap = 0, currentDay = 0;
    std::map<std::string, DailyUnitRawData> dailyUnitDataDict;
    std::string lastTimestamp;
    std::vector<DailyStepHistoryRawEntryCC> dailyStepHistory; // both stay on the device
    std::vector<DailyUnitHistoryRawEntryCC> dailyUnitHistory;
    UploadMark needToUpload;
};

// --- The plan that DailyV2Manager works on

struct DailyPlanUnitRaw {
    std::string label; // "A3"
    std::string lastTimestamp;
    int itemIndex = 0; // stops cleared in this pass
    int path = 0;      // whose stops they are: 1 after a miss, 2 after the catch
    UploadMark needToUpload;
};

struct DailyCostumeRaw {
    static constexpr int kCostumes = 80, kVehicles = 37;

    int currentCostume = 0, currentVehicle = -1; // from 1; these mean none
    std::string costumeFlag = std::string(kCostumes, '0'), vehicleFlag = std::string(kVehicles, '0');
};

struct DailyPlanRaw {
    std::map<std::string, DailyPlanUnitRaw> unitRawM; // the units touched so far
    DailyCostumeRaw costumeRaw;
    UploadMark needToUpload;
};
