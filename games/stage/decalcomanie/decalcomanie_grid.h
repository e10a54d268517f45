#pragma once

#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon::Decalcomanie
{

inline constexpr Size kHalfSize{835, 1008};

enum class ePlace { left, right };

// A cell and its mirror image have the same numbers.
struct Cell {
    int x = 1; // from 1, from the half's outer edge to the axis
    int y = 1; // from 1, from the top
    bool operator==(const Cell&) const = default;
};

// The cells of one half of the board.
struct Grid {
    enum class Shape { square, circle, hexagon };

    const char *keyword, *animation;
    Shape shape;
    int columns, rows;
    Size cellSize;
    Vec2 first, step; // the middle of the left half's first cell, and the way to the next column and row
    const char* marker = "";

    bool contains(Cell cell) const { return cell.x >= 1 && cell.x <= columns && cell.y >= 1 && cell.y <= rows; }
    Vec2 getPosition(Cell cell, ePlace half) const;
};

const Grid* findGrid(const std::string& keyword); // null when there is none

} // namespace HalvoGameCommon::Decalcomanie
