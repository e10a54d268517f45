#pragma once

#include <string>

// The missions that a child can play.
class MissionCollectionCC
{
public:
    static MissionCollectionCC* sharedCollection();

    void loadMissionCollectionFromCSV(const std::string& file); // "": the packaged table

private:
    MissionCollectionCC() = default;
};
