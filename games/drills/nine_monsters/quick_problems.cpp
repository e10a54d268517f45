#include "games/drills/nine_monsters/quick_problems.h"

#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::NineMonsters
{

enum Column { kRepeats = 1, kSlot, kFormula, kOptions, kCondition, kRegrouping };

static std::string readSwitch(const std::string& cell)
{
    return SimpleUtil::stringToLower(SimpleUtil::trim(cell));
}

static bool allowsRepeats(int level)
{
    bool allows = false;
    for (const SheetRow& row : readLevelRows(level))
        if (!row[kRepeats].empty()) allows = readSwitch(row[kRepeats]) == "true";
    return allows;
}

namespace
{
struct Draw {
    Problem problem;
    bool suitsRow = false;
};
} // namespace

// Below 0 for what no child can answer, as after a slip in the sheet.
static int findAnswer(const Formula& formula)
{
    constexpr int kMostThatPadsTake = 9999;
    bool isSum = formula.sign() && formula.text().find_first_not_of("0123456789+-x/") == std::string::npos;
    int answer = isSum ? executeFormula(formula, "", Division::exactAndNotZero).value_or(-1) : -1;
    return answer <= kMostThatPadsTake ? answer : -1;
}

static Draw draw(const SheetRow& row, Drill drill)
{
    Formula formula = parseFormula(row[kFormula], getOptionMap(row[kOptions]));
    int answer = findAnswer(formula);
    std::string refused = countRegroupings(formula) > 0 ? "false" : "true";
    bool regroupsAsAsked = drill == Drill::tables || readSwitch(row[kRegrouping]) != refused;
    return {{formula, answer}, regroupsAsAsked && validateAnswer(answer, row[kCondition])};
}

std::vector<Problem> loadProblems(int level, Drill drill)
{
    bool repeats = allowsRepeats(level);
    size_t mostTimes = repeats && drill == Drill::tables ? 2 : 1;
    std::vector<Problem> problems;
    std::multiset<std::string> used;
    std::map<int, size_t> drawnInSlot; // more than one only while worksheets are tested
    for (const SheetProblem& slot : readProblems(level, kSlot)) {
        if (repeats && drill == Drill::sums && drawnInSlot[slot.number]++ % kRowsOnPage == 0) used.clear();
        auto countFaults = [&](const Draw& d) {
            return (used.count(d.problem.formula.text()) >= mostTimes) + 2 * !d.suitsRow + 4 * (d.problem.answer < 0);
        };
        Problem problem = drawBounded(
                              "Quick facts, level " + std::to_string(level),
                              [&] { return draw(pick(slot.rows), drill); }, countFaults)
                              .problem;
        if (problem.answer < 0) continue;
        used.insert(problem.formula.text());
        problems.push_back(problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::NineMonsters
