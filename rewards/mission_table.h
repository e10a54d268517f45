#pragma once

#include <string>
#include <vector>

#include "app/vesk_game_level_info_cc.h"

// A row of the table of missions, in the app's language.
struct MissionRow {
    std::string missionId, mapVariant;
    int colourGroup = 0;
    VeskGameLevelInfoCC stage;
};

inline constexpr char kMissionTable[] = "data/_mission.csv";

std::vector<MissionRow> readMissionTable(const std::string& file = kMissionTable);
