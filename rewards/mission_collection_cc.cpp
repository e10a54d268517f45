#include "rewards/mission_collection_cc.h"

MissionCollectionCC* MissionCollectionCC::sharedCollection()
{
    static MissionCollectionCC collection;
    return &collection;
}

// No screen shows missions yet.
void MissionCollectionCC::loadMissionCollectionFromCSV(const std::string&) {}
