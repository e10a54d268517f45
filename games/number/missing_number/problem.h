#pragma once

#include <string>
#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace MissingNumber
{

struct Problem {
    std::vector<std::string> eggs;  // one of them is "?"
    std::vector<std::string> cards; // none: the ten digits
    std::string answer;

    std::vector<std::string> getSlotTexts() const; // two digits have a slot each
    bool canBeSolved() const;
    bool isReadAloud() const; // all of its numbers are small
};

Problem parseProblem(HalvoGameCommon::SheetRow row);
std::vector<Problem> loadProblems(int level); // five at random, of which no two neighbours have the same answer

} // namespace MissingNumber
