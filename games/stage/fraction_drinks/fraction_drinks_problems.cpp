/*
 * Turns the rows of a level's sheet into drink problems. A row's fractions are parsed, shuffled
 * and cut down to the orders its type needs; the cups then follow from the denominators, with
 * decoys added for several cups. Unusable rows drop out, so a level may yield fewer problems than
 * its count, or none.
 */
#include "games/stage/fraction_drinks/fraction_drinks_problems.h"

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/simple_util.h"
#include "games/stage/common/stage_sheets.h"

namespace HalvoGameCommon::FractionDrinks
{

enum { kCountColumn = 1, kTypeColumn = 3, kCupsColumn = 5, kFractionsColumn = 6 };
static constexpr int kMostCups = 3, kMostParts = 9;

static std::vector<Fraction> readFractions(const std::string& cell)
{
    std::vector<Fraction> fractions;
    for (const std::string& text : SimpleUtil::splitWithTrim(cell, ',')) {
        // Takes one digit on each side: "3/4" passes, "10/12" is skipped. A letter gets through
        // here but fails the range check below, as 'x' - '0' is 72.
        if (text.size() != 3 || text[1] != '/') continue;
        Fraction fraction{text[0] - '0', text[2] - '0'};
        if (fraction.numerator >= 1 && fraction.numerator <= fraction.denominator && fraction.denominator <= kMostParts)
            fractions.push_back(fraction);
    }
    return fractions;
}

static std::vector<int> drawDecoys(int rightParts, int count)
{
    std::vector<int> decoys;
    // From 2 to 9 without the right number at least 7 remain. At most 2 are asked for, so the
    // resize cuts and does not pad with zeros.
    for (int parts = 2; parts <= kMostParts; ++parts)
        if (parts != rightParts) decoys.push_back(parts);
    shuffle(decoys);
    decoys.resize(size_t(count));
    return decoys;
}

std::optional<Problem> drawProblem(const SheetRow& row)
{
    using enum eStageType;
    Problem problem;
    const std::string& type = row[kTypeColumn];
    // An unknown type counts as single, which also ignores the cups column.
    problem.stageType = type == "multi-guests" ? multiGuests : type == "multi-cups" ? multiCups : single;
    problem.orders = readFractions(row[kFractionsColumn]);
    int cups = problem.stageType == single ? 1 : SimpleUtil::stoi(row[kCupsColumn]);
    if (problem.orders.empty() || cups < 1 || cups > kMostCups) return {};

    shuffle(problem.orders);
    // The shuffle makes this cut a random choice. Two usable fractions with 3 cups give 2 guests
    // and 2 cups.
    problem.orders.resize(problem.stageType == multiGuests ? std::min(problem.orders.size(), size_t(cups)) : 1);
    for (Fraction order : problem.orders) problem.cups.push_back(order.denominator);
    // The right cup is first: an order of 3/4 with 3 cups gives 4 and two other part counts.
    if (problem.stageType == multiCups)
        for (int parts : drawDecoys(problem.cups[0], cups - 1)) problem.cups.push_back(parts);
    return problem;
}

std::vector<Problem> drawProblems(int level)
{
    std::vector<SheetRow> rows = readLevelRows(level);
    if (rows.empty()) return {};
    auto draw = [&] {
        std::vector<Problem> problems;
        // The first row's count holds for the whole level.
        for (const SheetRow& row : StageKit::drawRows(rows, SimpleUtil::stoi(rows[0][kCountColumn])))
            if (auto problem = drawProblem(row)) problems.push_back(*problem);
        return problems;
    };
    auto countRepeated = [](const std::vector<Problem>& problems) {
        int repeated = 0;
        // Compares neighbours by their orders alone, so the same order with other decoys counts as
        // a repeat.
        for (size_t i = 1; i < problems.size(); ++i) repeated += problems[i].orders == problems[i - 1].orders;
        return repeated;
    };
    return drawBounded("FractionDrinks, level " + std::to_string(level), draw, countRepeated);
}

} // namespace HalvoGameCommon::FractionDrinks
