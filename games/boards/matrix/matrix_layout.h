#pragma once

#include <vector>

#include "engine/base/geometry.h"
#include "games/boards/matrix/matrix_problems.h"

namespace HalvoGameCommon::Matrix
{

// Where a board lies, and the middles of its pieces.
struct Layout {
    engine::Rect board;
    std::vector<engine::Vec2> cells;   // row by row, with the headers
    std::vector<engine::Vec2> options; // column by column, at the child's hand
};

Layout layOut(const Problem& problem, const Matrix_board& sizes, engine::Size boardPicture, bool leftHanded);

} // namespace HalvoGameCommon::Matrix
