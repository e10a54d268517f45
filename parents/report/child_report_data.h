#pragma once

#include <string>
#include <vector>

// The figures and texts of a report that come from the child's own records.
struct ChildReportData {
    static constexpr int kRecommendedGamesAWeek = 35;

    struct Monster {
        std::string picture, name, timeText;
    };

    static ChildReportData read(); // of the current child

    std::string screenName, progressTitle;
    int level = 0, levelPercent = 0;
    std::string monsterTitle, monsterProgress;
    std::vector<Monster> recentMonsters; // of its level, newest first
};
