/*
 * Gathers a mission's playable stages from the table file the collection uses, and derives from
 * their number the map picture and its coordinate file. The coordinates are read by a separate
 * call with a path from the caller; until some are read, a position comes out as the origin.
 */
#include "rewards/mission_sheet.h"

#include <algorithm>

#include "foundation/vesk_util.h"
#include "rewards/mission_collection_cc.h"
#include "rewards/mission_table.h"

// Variants count only for 4, 6, 8 and 9 stages: 6 with variant b gives mission_map_6_b, while 7
// ignores the variant. Below 4 or above 9 the name is empty.
static std::string getMapName(int stages, const std::string& variant)
{
    std::string name = "mission_map_" + std::to_string(stages);
    switch (stages) {
    case 4:
    case 6:
    case 8:
    case 9:
        return name + "_" + variant;
    case 5:
        return "mission_map_tutorial";
    case 7:
        return name;
    default:
        return "";
    }
}

void MissionSheet::loadMissionInfoFromCSV(const std::string& missionId)
{
    stages.clear();
    std::string mapVariant;
    for (const auto& row : readMissionTable(MissionCollectionCC::sharedCollection()->getFile())) {
        if (row.missionId != missionId || !row.stage.canPlay()) continue;
        mapVariant = row.mapVariant;
        stages.push_back(row.stage);
    }
    stageCount = int(stages.size());
    std::string map = "missions/MapFiles/" + getMapName(stageCount, mapVariant);
    mapImagePath = map + ".png";
    coordsPath = map + "_coords.csv";
}

void MissionSheet::laodMapCoordsFromCSV(const std::string& path)
{
    mapPositions.clear();
    for (const auto& cells : VeskUtil::readCSV(Files::getInstance()->getString(path)))
        if (cells.size() >= 2) mapPositions.emplace_back(VeskUtil::stoi(cells[0]), VeskUtil::stoi(cells[1]));
}

Vec2 MissionSheet::getMapPosAtIndex(int index) const
{
    if (stages.empty() || mapPositions.empty()) return {};
    // An index out of range takes the nearest position: with six of them, -1 gives the first and 9
    // the last.
    return mapPositions[std::clamp(index, 0, int(mapPositions.size()) - 1)];
}
