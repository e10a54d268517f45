#pragma once

#include <optional>
#include <vector>

#include "gamekit/problems/problem_sheet.h"
#include "games/stage/decalcomanie/decalcomanie_grid.h"

namespace HalvoGameCommon::Decalcomanie
{

// What is painted on one half. Colour number 0 is white, 1 that of the first group.
struct Pattern {
    struct Group {
        std::vector<Cell> cells;
        Color color;
    };

    std::string name;
    const Grid* grid = nullptr;
    std::vector<Group> groups;

    int getColorNumber(Cell cell) const;
    Color getColor(int number) const { return number == 0 ? Color::white : groups[number - 1].color; }
};

struct Problem {
    ePlace place; // where the child paints
    Pattern pattern;
};

std::optional<Pattern> readPattern(const SheetRow& row); // nothing for an unknown grid
std::vector<Problem> loadProblems(int level, const std::string& objectFile);

// The colour number that a tap gives a cell. The cell tapped before, if it is another one, is the brush.
int paint(int own, std::optional<int> brush, int colors);

} // namespace HalvoGameCommon::Decalcomanie
