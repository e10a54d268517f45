/*
 * Turns the rows of a level's sheet into equations laid out as items, some of them gaps.
 * loadProblems drives it: draw computes a variant, countFaults ranks it, and setOut then chooses
 * the layout, builds the rows, adds spare numbers and picks pictures. Signs and numbers share one
 * int, so the whole scheme rests on numbers staying below kPlus.
 */
#include "games/drills/equation_maker/equation_problems.h"

#include <set>

#include "engine/engine.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::EquationMaker
{

enum Column { kFormula = 2, kCondition, kPanelCount, kExtraRange, kFirstRow, kPictureGroups, kSecondRow, kMask };
using enum Item::Kind;
static constexpr int kItemsInRow = 5, kUnplayable = 10;

// Codes without an entry in the table come out as plain digits, so numbers need no case of their
// own.
std::string getText(int value)
{
    static const std::map<int, std::string> kSigns = {
        {kPlus, "+"}, {kMinus, "−"}, {kEquals, "="}, {kTimes, "×"}, {kDivide, "÷"}};
    return kSigns.contains(value) ? kSigns.at(value) : std::to_string(value);
}

// --- Items

static void choosePictures(Problem& problem)
{
    // Depends on problem.layout, so setOut must have chosen it before. For a difference
    // PictureGroups also loads the "minus" look of the first picture, so the names in that list
    // need such an image.
    std::vector<std::string> names;
    if (problem.layout == Layout::twoRows)
        names = {"apple1", "grape1", "corn1", "acorn", "mushroom", "strawberry1"};
    else if (problem.layout == Layout::repeated)
        names = {"fish_1", "fish_2", "fish_3", "fish_4", "octopus", "shrimp", "clam", "starfish"};
    else if (problem.sign == kMinus)
        names = {"icecream01", "icecream02", "icecream03", "icecream04", "icecream05", "juice01", "juice02", "milk"};
    else
        names = {"cookie",   "cupcake01", "cupcake02", "cupcake03", "cupcake04", "cupcake05",
                 "donuts01", "donuts02",  "donuts03",  "donuts04",  "donuts05"};
    // Taking the first two after a shuffle keeps the two pictures different.
    shuffle(names);
    problem.firstPicture = names[0];
    problem.secondPicture = names[1];
}

static std::vector<Item> makeRow(const Problem& problem, Face face, const std::string& mask)
{
    std::vector<Item> row;
    for (int value : problem.getSentence()) {
        bool isGap = mask == "emptyAll" || (row.size() < mask.size() && mask[row.size()] == '?');
        row.push_back({value, face, isGap ? missing : fixed});
    }
    return row;
}

static std::vector<Item> makeRepeatedRow(const Problem& problem)
{
    // A product repeats its first number second times, while a quotient starts from its first
    // number and takes the second away answer times. 12 ÷ 4 thus becomes 12, three times "− 4",
    // and "= 0".
    bool multiplies = problem.sign == kTimes;
    std::vector<Item> row;
    if (!multiplies) row.push_back({problem.first, Face::both, shown});
    for (int i = 0; i < (multiplies ? problem.second : problem.answer); ++i) {
        // A product's row is still empty at the first number and gets no sign there. A quotient's
        // row already holds its starting number, so a sign goes before each number taken away.
        if (!row.empty()) row.push_back({multiplies ? kPlus : kMinus, Face::both, fixed});
        row.push_back({multiplies ? problem.first : problem.second, Face::both, missing});
    }
    row.push_back({kEquals, Face::both, fixed});
    row.push_back({multiplies ? problem.answer : 0, Face::both, shown});
    return row;
}

static void drawExtraValues(Problem& problem, const SheetRow& row)
{
    constexpr int kItemsWithGroups = 8;
    auto range = SimpleUtil::splitWithTrim(row[kExtraRange], '~');
    // Without both ends of the range, or without a panel count, the problem gets no spare numbers.
    if (range.size() < 2 || row[kPanelCount].empty()) return;
    auto given = std::ranges::count(makeRow(problem, Face::number, row[kMask]), fixed, &Item::kind);
    // The gaps' own values use up part of the panel count. With two rows, the mask "?" and a count
    // of 4, four items are given, so 4 + 4 − 5 = 3 spares join the one missing value.
    long wanted = SimpleUtil::stoi(row[kPanelCount]) + given -
                  (problem.layout == Layout::pictureGroups ? kItemsWithGroups : kItemsInRow);
    std::vector<int>& values = problem.extraValues;
    // Stays within 0 to 99, as a spare of 100 would be read as a plus. Numbers of the equation
    // itself are left out, since a spare must fit no gap.
    for (int n = std::max(0, SimpleUtil::stoi(range[0])); n <= std::min(SimpleUtil::stoi(range[1]), kPlus - 1); ++n)
        if (!SimpleUtil::vectorIn(problem.getSentence(), n)) values.push_back(n);
    shuffle(values);
    // A negative count gives no spares, and a count beyond the candidates gives all of them.
    values.resize(size_t(std::clamp(wanted, 0L, long(values.size()))));
}

static void setOut(Problem& problem, const SheetRow& row)
{
    auto readFace = [&](Column column) { return row[column] == "object" ? Face::pictures : Face::number; };
    // Products and quotients are repeated whatever the sheet says about picture groups.
    if (problem.sign == kTimes || problem.sign == kDivide) {
        problem.layout = Layout::repeated;
        problem.rows = {makeRepeatedRow(problem)};
    } else if (SimpleUtil::iCompare(row[kPictureGroups], "true")) {
        problem.layout = Layout::pictureGroups;
        problem.rows = {makeRow(problem, Face::number, "emptyAll")};
    } else {
        problem.rows = {makeRow(problem, readFace(kFirstRow), ""), makeRow(problem, readFace(kSecondRow), row[kMask])};
    }
    if (problem.layout != Layout::repeated) drawExtraValues(problem, row);
    choosePictures(problem);
}

// --- Drawing

static Problem draw(const SheetRow& row)
{
    Formula formula = parseFormula(row[kFormula]);
    auto answer = executeFormula(formula);
    // A formula without a result is marked by a negative answer, which countFaults takes as
    // unplayable.
    if (!answer) return {.answer = -1};
    char sign = formula.sign();
    return {formula.left(),
            sign == '+'   ? kPlus
            : sign == '-' ? kMinus
            : sign == 'x' ? kTimes
                          : kDivide,
            formula.right(), *answer};
}

std::vector<Problem> loadProblems(int level)
{
    std::vector<Problem> problems;
    std::set<std::array<int, 3>> used;
    auto identify = [](const Problem& p) {
        // Ordering the two numbers makes 3 + 4 and 4 + 3 the same entry, while the sign keeps 3 ×
        // 4 apart from them.
        return std::array{std::min(p.first, p.second), p.sign, std::max(p.first, p.second)};
    };
    for (const SheetProblem& variants : readProblems(level)) {
        auto drawWithRow = [&] {
            const SheetRow& row = pick(variants.rows);
            return std::pair(draw(row), &row);
        };
        auto countFaults = [&](const std::pair<Problem, const SheetRow*>& drawn) {
            const auto& [p, row] = drawn;
            // A number of 100 or more would be mistaken for a sign, and a negative one cannot be
            // shown.
            if (std::min({p.first, p.second, p.answer}) < 0 || std::max({p.first, p.second, p.answer}) >= kPlus)
                return kUnplayable;
            // Ranks a draw from 0 to 3, below kUnplayable: a repeat weighs 1, an answer outside
            // the row's condition 2.
            return used.contains(identify(p)) + 2 * !validateAnswer(p.answer, (*row)[kCondition]);
        };
        auto drawn = drawBounded("EquationMaker, level " + std::to_string(level), drawWithRow, countFaults);
        if (countFaults(drawn) == kUnplayable) continue;
        auto& [problem, row] = drawn;
        setOut(problem, *row);
        // Without a gap there is nothing to solve, as with a mask that has no "?" or a product
        // whose second number is 0. Skipping comes before the insert, so the equation does not
        // count as used.
        if (std::ranges::count(problem.rows.back(), missing, &Item::kind) == 0) continue;
        used.insert(identify(problem));
        problems.push_back(problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::EquationMaker
