#pragma once

#include <string>
#include <vector>

namespace Monster
{

// A monster as the current child's collection shows it.
struct MonsterStatus {
    int group = 0; // its tab: 0 the missions, else a daily level
    std::string monsterId;
    int orderInGroup = 0;
    bool met = false, notCaptured = false, captured = false;
    bool newest = false; // for the card; never set in the list
    int successCount = 0;
    std::string nameKey, descKey;
    int pictureNumber = 1, pictureVariant = 1;
};

struct MonsterStatusList {
    static MonsterStatusList build();

    std::vector<MonsterStatus> monsters; // in the catalogue's order
    int newestGroup = -1;                // of the one caught last, if any
    std::string newestId;
};

} // namespace Monster
