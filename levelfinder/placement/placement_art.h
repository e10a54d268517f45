#pragma once

#include <string>

#include "engine/engine.h"

namespace LevelFinder
{

inline std::string getArt(const std::string& name)
{
    return "LevelFinder/Arts/" + name + ".png";
}

NineSlice* createStretched(const std::string& name, Size size);

// The yellow dots below a number, five to a row, in a node of their size.
Node* createDots(int count, float size);

} // namespace LevelFinder
