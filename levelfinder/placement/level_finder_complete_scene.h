#pragma once

#include "rewards/result_overlay.h"

namespace LevelFinder
{

// Names the level that the placement test has found.
class LevelFinderCompleteScene : public ResultOverlay
{
public:
    bool init() override;
};

} // namespace LevelFinder
