#pragma once

#include <optional>
#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::FractionDrinks
{

struct Fraction {
    int numerator = 0, denominator = 1;
    bool operator==(const Fraction&) const = default;
};

enum class eStageType { single, multiGuests, multiCups };

struct Problem {
    eStageType stageType = eStageType::single;
    std::vector<Fraction> orders; // one a guest
    std::vector<int> cups;        // their parts. The first ones are the guests', the others are decoys
};

// Nothing for a row without a fraction that can be poured, or with more than three cups.
std::optional<Problem> drawProblem(const SheetRow& row);
std::vector<Problem> drawProblems(int level); // never the same twice running, where the sheet allows

} // namespace HalvoGameCommon::FractionDrinks
