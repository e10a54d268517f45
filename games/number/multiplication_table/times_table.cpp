#include "games/number/multiplication_table/times_table.h"

#include "engine/engine.h"

namespace MultiplicationTable
{

using NumberGames::getAnchorCell;
using NumberGames::makeRectangle;

int getProduct(Cell cell)
{
    return cell.column * cell.row;
}

bool opensProblemByProblem(int level)
{
    return level >= 5 && level <= 8;
}

bool hasSingleCells(int level)
{
    return level >= 5;
}

// --- Cutting

static Shape getLine(bool isColumn, int index, int from = 0, int length = kSide)
{
    return isColumn ? makeRectangle({index, from}, 1, length) : makeRectangle({from, index}, length, 1);
}

static std::vector<Shape> getSingles(const Shape& cells)
{
    std::vector<Shape> pieces;
    for (Cell cell : cells) pieces.push_back({cell});
    return pieces;
}

static std::vector<Problem> deal(const std::vector<Shape>& pieces, const std::vector<int>& quotas)
{
    std::vector<Problem> problems;
    auto next = pieces.begin();
    for (int quota : quotas) {
        problems.emplace_back(next, next + quota);
        next += quota;
    }
    return problems;
}

static std::vector<Problem> cutLines(bool columns)
{
    std::vector<Shape> pieces;
    for (int index = 0; index < kSide; ++index) pieces.push_back(getLine(columns, index));
    shuffle(pieces);
    return deal(pieces, {3, 4, 4});
}

static std::vector<Problem> cutHalfLines(bool columns)
{
    constexpr int kFirstHalf = 6;
    std::vector<Shape> pieces;
    for (int index = 0; index < kSide; ++index) {
        pieces.push_back(getLine(columns, index, 0, kFirstHalf));
        pieces.push_back(getLine(columns, index, kFirstHalf, kSide - kFirstHalf));
    }
    return deal(pieces, {6, 8, 8});
}

static std::vector<Problem> cutEveryOtherLine(bool columns, int first)
{
    std::vector<Problem> problems;
    for (int index = first; index < kSide; index += 2) problems.push_back(getSingles(getLine(columns, index)));
    return problems;
}

static std::vector<Problem> cutDiagonalAndAbove()
{
    Shape cells, above = {{1, 0}, {2, 0}};
    for (int row = 0; row < kSide; ++row) {
        cells.push_back({row, row});
        for (int column = row + 1; row >= 2 && column < kSide; ++column) above.push_back({column, row});
    }
    shuffle(above);
    cells.insert(cells.end(), above.begin(), above.end());
    return deal(getSingles(cells), {11, 11, 11});
}

static std::vector<Problem> cutAnywhere()
{
    constexpr int kMostEasyCells = 3;
    Shape all = makeRectangle({}, kSide, kSide), cells;
    shuffle(all);
    int easy = 0;
    for (Cell cell : all)
        if ((cell.row > 1 && cell.column > 0) || easy++ < kMostEasyCells) cells.push_back(cell);
    return deal(getSingles(cells), {10, 10, 10});
}

std::vector<Problem> cutTable(int level)
{
    switch (level) {
    case 1:
        return cutLines(true);
    case 2:
        return cutLines(false);
    case 3:
        return cutHalfLines(true);
    case 4:
        return cutHalfLines(false);
    case 5:
        return cutEveryOtherLine(true, 2);
    case 6:
        return cutEveryOtherLine(true, 1);
    case 7:
        return cutEveryOtherLine(false, 2);
    case 8:
        return cutEveryOtherLine(false, 1);
    case 9:
        return cutDiagonalAndAbove();
    case 10:
        return cutAnywhere();
    default:
        return {};
    }
}

// --- Placing

Shape moveShape(const Shape& shape, Cell anchorCell)
{
    Cell way = anchorCell - getAnchorCell(shape);
    Shape moved;
    for (Cell cell : shape) moved.push_back(cell + way);
    return moved;
}

void OpenCells::close(const Shape& shape)
{
    for (Cell cell : shape) cells_.erase(cell);
}

bool OpenCells::haveRoom(const Shape& piece, Cell anchorCell) const
{
    return std::ranges::all_of(moveShape(piece, anchorCell), [this](Cell cell) { return isOpen(cell); });
}

bool OpenCells::take(const Shape& piece, Cell anchorCell) const
{
    Shape moved = moveShape(piece, anchorCell);
    if (!haveRoom(piece, anchorCell) || !std::ranges::equal(piece, moved, {}, getProduct, getProduct)) return false;
    if (piece.size() == 1) return true;

    // Half a line of zeros would match in the line's middle too, and leave no room for the other half.
    Cell last = moved.back();
    return getProduct(last) > 0 || moved.front() == Cell{} || std::max(last.column, last.row) == kSide - 1;
}

} // namespace MultiplicationTable
