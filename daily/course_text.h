#pragma once

#include "daily/daily_v2_manager.h"
#include "foundation/localization_manager.h"

// "Level C". A child who has no level yet is asked to choose one.
inline std::string getCourseText(int level)
{
    if (level < 1) return getAppText("[user]daily_level_select");
    return getAppText("[onboard]course2") + " " + DailyV2Manager::getLevelName(level);
}
