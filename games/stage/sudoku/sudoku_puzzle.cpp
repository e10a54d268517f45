/*
 * Reads puzzles from sheet rows and works out what the filled cells imply. isDeducible builds on
 * canHold, which looks at filled cells only, so the answers change as blanks are filled. Rows with
 * a wrong size, cell count or value range are dropped while loading, which lets the other code use
 * values as indexes.
 */
#include "games/stage/sudoku/sudoku_puzzle.h"

#include <algorithm>

#include "gamekit/simple_util.h"

namespace HalvoGameCommon::Sudoku
{

// Tries every cell in ascending order and includes the given one. The board relies on that order
// to find a box's corners.
static std::vector<int> findAlike(const Puzzle& puzzle, int cell, int (Puzzle::*getGroup)(int) const)
{
    std::vector<int> cells;
    for (int other = 0; other < puzzle.countCells(); ++other)
        if ((puzzle.*getGroup)(other) == (puzzle.*getGroup)(cell)) cells.push_back(other);
    return cells;
}

std::vector<int> Puzzle::getBoxCells(int cell) const
{
    return findAlike(*this, cell, &Puzzle::getBox);
}

std::vector<int> Puzzle::getRowCells(int cell) const
{
    return findAlike(*this, cell, &Puzzle::getRow);
}

std::vector<int> Puzzle::getColumnCells(int cell) const
{
    return findAlike(*this, cell, &Puzzle::getColumn);
}

bool Puzzle::isComplete() const
{
    return std::find(blankCells.begin(), blankCells.end(), true) == blankCells.end();
}

// --- Deductions

bool Puzzle::canHold(int cell, int value) const
{
    // A filled cell holds its own value and no other, which lets isDeducible ask about filled and
    // blank cells alike.
    if (!blankCells[cell]) return cellValues[cell] == value;
    for (const auto& group : {getBoxCells(cell), getRowCells(cell), getColumnCells(cell)})
        if (std::ranges::any_of(group, [&](int other) { return shows(other, value); })) return false;
    return true;
}

bool Puzzle::isDeducible(int cell) const
{
    if (!blankCells[cell]) return false;
    int candidates = 0;
    for (int value = 1; value <= gridSize; ++value) {
        if (!canHold(cell, value)) continue;
        ++candidates;
        // If no other cell of a group can take the value, it must go here, even when this cell has
        // further candidates.
        for (const auto& group : {getBoxCells(cell), getRowCells(cell), getColumnCells(cell)})
            if (std::ranges::none_of(group, [&](int other) { return other != cell && canHold(other, value); }))
                return true;
    }
    return candidates == 1;
}

// --- The sheet

static void readGridRow(const std::string& text, Puzzle& puzzle)
{
    std::string number;
    bool inBrackets = false;
    for (char c : text) {
        if (c == '[') inBrackets = true;
        if (c != '[' && c != ']') number += c;
        if (inBrackets && c != ']') continue;
        // Outside brackets each character is a number of its own; inside, characters gather until
        // the closing one. "1[2]3[4]" gives 1, 2, 3, 4, with the second and fourth blank.
        puzzle.cellValues.push_back(SimpleUtil::stoi(std::exchange(number, "")));
        puzzle.blankCells.push_back(c == ']');
        inBrackets = false;
    }
}

std::optional<Puzzle> readPuzzle(const SheetRow& row)
{
    constexpr size_t kSizeColumn = 2, kFirstRowColumn = 3;
    Puzzle puzzle;
    int size = puzzle.gridSize = SimpleUtil::stoi(row[kSizeColumn].substr(0, 1));
    if (size != 4 && size != 6) return {};
    for (int r = 0; r < size; ++r) {
        readGridRow(row[kFirstRowColumn + r], puzzle);
        // Checked after each row, so that a long row cannot make up for a short one: with size 4
        // the count must be 4, then 8, 12 and 16.
        if (int(puzzle.cellValues.size()) != (r + 1) * size) return {};
    }
    auto [least, most] = std::ranges::minmax(puzzle.cellValues);
    // A puzzle without blanks is refused too, as there would be nothing to fill.
    if (least < 1 || most > size || puzzle.isComplete()) return {};
    return puzzle;
}

std::vector<Puzzle> loadPuzzles(int level)
{
    std::vector<Puzzle> puzzles;
    for (const SheetRow& row : readLevelRows(level))
        if (auto puzzle = readPuzzle(row)) puzzles.push_back(*puzzle);
    return puzzles;
}

} // namespace HalvoGameCommon::Sudoku
