#pragma once

#include "menus/titlebar.h"

namespace LevelFinder
{

// As above any other game so far.
class LevelFinderTitleBar : public Titlebar
{
};

// Lies over the placement test until the child starts it. Still invisible.
class LevelFinderStartScene : public Layer
{
};

} // namespace LevelFinder

class leveltest_titlebar : public Titlebar
{
};
