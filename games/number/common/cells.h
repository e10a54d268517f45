#pragma once

#include <algorithm>
#include <compare>
#include <vector>

namespace NumberGames
{

// A place on a board. Rows count from the top.
struct Cell {
    int column = 0, row = 0;

    Cell operator+(Cell other) const { return {column + other.column, row + other.row}; }
    Cell operator-(Cell other) const { return {column - other.column, row - other.row}; }
    auto operator<=>(const Cell&) const = default;
};

using Shape = std::vector<Cell>;

inline Shape makeRectangle(Cell topLeft, int columns, int rows)
{
    Shape shape;
    for (int column = 0; column < columns; ++column)
        for (int row = 0; row < rows; ++row) shape.push_back(topLeft + Cell{column, row});
    return shape;
}

// The lower left corner of the box around it.
inline Cell getAnchorCell(const Shape& shape)
{
    return {std::ranges::min(shape, {}, &Cell::column).column, std::ranges::max(shape, {}, &Cell::row).row};
}

} // namespace NumberGames
