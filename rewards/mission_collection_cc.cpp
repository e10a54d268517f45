/*
 * Turns the rows of the mission table into a list of missions, one for each run of neighbouring
 * rows with the same id. A mission is kept only if every one of its stages can be played; those
 * kept are numbered from 0 and linked each to the next. One list owns the descriptions from all
 * loads, while the other points to those of the latest, which is why older pointers survive a
 * reload.
 */
#include "rewards/mission_collection_cc.h"

#include <algorithm>

#include "app/vesk_game_info_cc.h"
#include "foundation/localization_manager.h"
#include "rewards/mission_table.h"

// Each group has two, which take turns down the list.
static Color getColour(int group, int position)
{
    static const std::vector<Color> colours = {{102, 233, 255}, {120, 194, 255}, {200, 255, 82}, {243, 255, 82},
                                               {255, 194, 56},  {255, 165, 56},  {255, 131, 82}, {255, 94, 123},
                                               {187, 133, 255}, {222, 153, 255}};
    // Group 1 at position 3 takes index 1 * 2 + 1 = 3, the fourth colour. A group outside 0 to 4
    // uses the nearest, which keeps the index within the ten.
    return colours[std::clamp(group, 0, 4) * 2 + position % 2];
}

std::string MissionDescriptionCC::getTitle() const
{
    return LocalizationManager::getInstance()->getStringForKey(missionId == "1" ? "[mission]title1"
                                                                                : "mission_" + missionId);
}

MissionCollectionCC* MissionCollectionCC::sharedCollection()
{
    static auto* collection = new MissionCollectionCC;
    return collection;
}

void MissionCollectionCC::loadMissionCollectionFromCSV(const std::string& file)
{
    missions_.clear();
    file_ = file.empty() ? kMissionTable : file;
    const auto rows = readMissionTable(file_);
    for (auto row = rows.begin(); row != rows.end();) {
        // The run ends at the first different id, so a mission's rows must stand together in the
        // table; rows set apart would make two missions of the same id.
        auto end = std::find_if(row, rows.end(), [&](const auto& next) { return next.missionId != row->missionId; });
        if (std::all_of(row, end, [](const auto& each) { return each.stage.canPlay(); })) {
            read_.push_back(std::make_unique<MissionDescriptionCC>());
            MissionDescriptionCC* mission = read_.back().get();
            mission->missionId = mission->nextMissionId = row->missionId;
            mission->stageCount = int(end - row);
            mission->position = int(missions_.size());
            mission->colour = getColour(row->colourGroup, mission->position);
            // The mission kept before pointed to itself until now. Missions left out never enter
            // this chain.
            if (!missions_.empty()) missions_.back()->nextMissionId = mission->missionId;
            missions_.push_back(mission);
        }
        row = end;
    }
}

MissionDescriptionCC* MissionCollectionCC::findMissionDescription(const std::string& id) const
{
    for (auto* mission : missions_)
        if (mission->missionId == id) return mission;
    return nullptr;
}
