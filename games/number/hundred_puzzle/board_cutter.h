#pragma once

#include "games/number/common/cells.h"

namespace ZivevuzAvidir
{

using NumberGames::Cell;
using NumberGames::Shape;

constexpr int kSide = 10;

int getNumber(Cell cell); // 1 to 100

// The level's pieces, of which no two share a cell.
std::vector<Shape> cutBoard(int level);

} // namespace ZivevuzAvidir
