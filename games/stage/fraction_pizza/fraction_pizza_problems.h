#pragma once

#include <optional>
#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::FractionPizza
{

enum class Shape { circle, square, rectangle };
const char* getShapeName(Shape shape);

struct Problem {
    Shape shape = Shape::circle;
    int variant = 1; // of its toppings, 1 to 4
    int numerator = 1, denominator = 2;
    bool isRemainder = false; // then one or both numbers of what is left are asked
    bool asksNumerator = false, asksDenominator = false;
};

// Nothing for a row that can't be cut into equal parts, or can't be answered.
std::optional<Problem> readProblem(const SheetRow& row);
std::vector<Problem> drawProblems(int level);

} // namespace HalvoGameCommon::FractionPizza
