#pragma once

#include <string>
#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::HungryCaterpillar
{

struct Problem {
    bool directionLeft = false;
    int bodyCount = 0; // with the head
    bool bodySizeDiff = false, showNumber = false;
    std::vector<std::string> numberOrder; // from the tail
    bool showGuideHand = false, headFix = false;
    int fruit = 1, larvaType = 1;

    std::string getNumber(int part) const; // 0 is the head
    bool isPlayable() const;
};

Problem readProblem(const SheetRow& row);
std::vector<Problem> drawProblems(int level); // one worksheet of the level

// The parts from the head end, of which at most one that can move is in its place.
std::vector<int> drawDisorder(const Problem& problem);

// The first cell that begins or ends with a blank, or "".
std::string findBlankError(const std::vector<SheetRow>& sheet);

} // namespace HalvoGameCommon::HungryCaterpillar
