#pragma once

#include "gamekit/halvo_game_scene.h"
#include "gamekit/spine_util.h"

namespace HalvoGameCommon::DizaviDez
{

inline Skeleton* createPondAnimation(const std::string& file)
{
    return SpineUtil::createSkeletonAnimation(getImagePath(file), getImagePath("pondjump_ani.atlas"));
}

} // namespace HalvoGameCommon::DizaviDez
