#pragma once

#include "rewards/complete_scene.h"

namespace LevelFinder
{

// The result of the placement test. As after any other game so far.
class LevelFinderCompleteScene : public CompleteScene
{
};

} // namespace LevelFinder
