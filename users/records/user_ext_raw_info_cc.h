#pragma once

#include <string>
#include <vector>

#include "users/records/upload_mark.h"

// A finished game.
struct GameHistoryRawEntryCC {
    // The same for the plays of one game and level on one day.
    std::string getHistoryKey() const { return gameName + "_" + std::to_string(level) + "_" + timestamp.substr(0, 10); }

    std::string installId; // of the device that it was played on
    int logNum = 0;        // its number there
    std::string gameName;
    int level = 0;
    std::string timestamp;
    int numSolved = 0, numTotal = 0;
    UploadMark needToUpload;
};

// The games that a child has finished.
struct UserExtRawInfoCC {
    std::string userId;
    bool didFirstDownload = true; // false once the server's history has been merged in
    std::string lastUpdateDate;
    std::vector<GameHistoryRawEntryCC> gameHistory;
    int countInDay = 0, countInDayOthers = 0;
    int countInWeek = 0, countInWeekOthers = 0;
    UploadMark needToUpload = true;
};
