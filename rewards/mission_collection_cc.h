#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/color.h"

class MissionDescriptionCC
{
public:
    std::string getTitle() const; // in the app's language

    std::string missionId;
    int stageCount = 0;
    int position = 0; // in the catalogue, from 0
    engine::Color colour;
    std::string nextMissionId; // the last one's own
};

// The missions whose games can all be played.
class MissionCollectionCC
{
public:
    static MissionCollectionCC* sharedCollection();

    // "": the packaged table. What was handed out before stays valid.
    void loadMissionCollectionFromCSV(const std::string& file = "");
    const std::string& getFile() const { return file_; }
    const std::vector<MissionDescriptionCC*>& getMissions() const { return missions_; }
    MissionDescriptionCC* findMissionDescription(const std::string& id) const; // null: there is none

private:
    MissionCollectionCC() { loadMissionCollectionFromCSV(); }

    std::string file_;
    std::vector<std::unique_ptr<MissionDescriptionCC>> read_;
    std::vector<MissionDescriptionCC*> missions_;
};
