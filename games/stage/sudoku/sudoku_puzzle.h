#pragma once

#include <optional>
#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::Sudoku
{

// A grid of 4 x 4 or 6 x 6 cells, counted row by row from the top left. Its boxes are two rows high.
struct Puzzle {
    int gridSize = 0;
    std::vector<int> cellValues;  // the solution
    std::vector<bool> blankCells; // still to be filled

    int countCells() const { return gridSize * gridSize; }
    int getRow(int cell) const { return cell / gridSize; }
    int getColumn(int cell) const { return cell % gridSize; }
    int getBox(int cell) const { return getColumn(cell) / (gridSize / 2) + getRow(cell) / 2 * 2; }
    std::vector<int> getBoxCells(int cell) const;
    std::vector<int> getRowCells(int cell) const;
    std::vector<int> getColumnCells(int cell) const;

    bool shows(int cell, int value) const { return !blankCells[cell] && cellValues[cell] == value; }
    bool isComplete() const;
    bool canHold(int cell, int value) const; // for all that the filled cells tell
    // A blank cell that can hold one value only, or is the only place for one in its box, row or column.
    bool isDeducible(int cell) const;
};

// "1[2]3[4]" is a row in which 2 and 4 are blank. Nothing for a sheet's row that makes no puzzle.
std::optional<Puzzle> readPuzzle(const SheetRow& row);
std::vector<Puzzle> loadPuzzles(int level);

} // namespace HalvoGameCommon::Sudoku
