#pragma once

#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace VavarEdov
{

struct Problem {
    std::vector<int> operands;
    bool isSubtraction = false;

    int getAnswer() const;
    bool hasTwoOperands() const { return operands.size() == 2; }
    bool fitsTheBoxes() const;
};

Problem parseProblem(const HalvoGameCommon::SheetRow& row);

// Five of a level's rows, from one of its worksheets. Rows that the boxes can't show are left out.
std::vector<Problem> chooseProblems(std::vector<HalvoGameCommon::SheetRow> rows);
std::vector<Problem> loadProblems(int level);

} // namespace VavarEdov
