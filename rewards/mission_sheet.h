#pragma once

#include <string>
#include <vector>

#include "app/vesk_game_level_info_cc.h"
#include "engine/base/geometry.h"

// The stages of one mission that can be played, and where they lie on its map.
class MissionSheet
{
public:
    void loadMissionInfoFromCSV(const std::string& missionId);
    void laodMapCoordsFromCSV(const std::string& path);

    // In pixels of the picture, from its top left: the start, the stages, the treasure.
    engine::Vec2 getMapPosAtIndex(int index) const;

    int stageCount = 0;
    std::vector<VeskGameLevelInfoCC> stages;
    std::vector<engine::Vec2> mapPositions;
    std::string mapImagePath, coordsPath;
};
