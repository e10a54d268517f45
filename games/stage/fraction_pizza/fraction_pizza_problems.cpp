/*
 * Turns the rows of a problem sheet into checked cutting problems and draws a round of them for a
 * level. drawProblems picks one row from each set of choices, and readProblem parses and checks
 * it. A row that fails is skipped, so a round can be shorter than the sheet.
 */
#include "games/stage/fraction_pizza/fraction_pizza_problems.h"

#include <map>

#include "engine/services/random.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::FractionPizza
{

const char* getShapeName(Shape shape)
{
    return shape == Shape::square ? "square" : shape == Shape::rectangle ? "rectangle" : "circle";
}

std::optional<Problem> readProblem(const SheetRow& row)
{
    enum { kShape = 2, kFraction, kRemainder, kAsked };
    if (row[kFraction].size() < 3) return {};
    Problem problem;
    // A name that matches neither leaves the default, a circle.
    for (Shape shape : {Shape::square, Shape::rectangle})
        if (row[kShape] == getShapeName(shape)) problem.shape = shape;
    // One digit each, at places 0 and 2, whatever stands between them: "3/8" gives 3 and 8.
    problem.numerator = row[kFraction][0] - '0';
    problem.denominator = row[kFraction][2] - '0';
    problem.isRemainder = SimpleUtil::iCompare(row[kRemainder], "true");
    problem.asksNumerator = row[kAsked] == "numerator" || row[kAsked] == "both";
    problem.asksDenominator = row[kAsked] == "denominator" || row[kAsked] == "both";

    if (problem.denominator < 2 || problem.denominator > 9) return {};
    if (problem.numerator < 1 || problem.numerator > problem.denominator) return {};
    // Of 2 to 9 only 2, 4 and 8 pass, the numbers of equal parts that its 8 slices allow.
    if (problem.shape == Shape::square && 8 % problem.denominator != 0) return {};
    if (problem.isRemainder && !problem.asksNumerator && !problem.asksDenominator) return {};
    return problem;
}

std::vector<Problem> drawProblems(int level)
{
    std::map<Shape, std::vector<int>> variants; // those that haven't had their turn
    std::vector<Problem> problems;
    for (const SheetProblem& choices : readProblems(level)) {
        auto problem = readProblem(engine::pick(choices.rows));
        if (!problem) continue;
        std::vector<int>& unused = variants[problem->shape];
        // Refilled only when empty, so a shape goes through all four variants before one comes
        // again.
        if (unused.empty()) engine::shuffle(unused = {1, 2, 3, 4});
        problem->variant = unused.back();
        unused.pop_back();
        problems.push_back(*problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::FractionPizza
