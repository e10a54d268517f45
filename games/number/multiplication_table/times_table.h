#pragma once

#include <set>

#include "games/number/common/cells.h"

namespace MultiplicationTable
{

using NumberGames::Cell;
using NumberGames::Shape;

constexpr int kSide = 11; // 0 to 10

int getProduct(Cell cell);

using Problem = std::vector<Shape>;
std::vector<Problem> cutTable(int level);
bool opensProblemByProblem(int level); // the cells of later problems are filled until then
bool hasSingleCells(int level);

Shape moveShape(const Shape& shape, Cell anchorCell);

// The cells that wait for a piece.
class OpenCells
{
public:
    void open(const Shape& shape) { cells_.insert(shape.begin(), shape.end()); }
    void close(const Shape& shape);
    bool isOpen(Cell cell) const { return cells_.contains(cell); }

    bool haveRoom(const Shape& piece, Cell anchorCell) const;
    bool take(const Shape& piece, Cell anchorCell) const; // there is room, and the products are the piece's

private:
    std::set<Cell> cells_;
};

} // namespace MultiplicationTable
