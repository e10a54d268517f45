/*
 * Draws up to twelve sums and differences for a level and checks the sheet for stray blanks.
 * loadProblems takes the sheet's problems in order, lets drawBounded choose among each one's
 * variants by countFaults, and keeps what canBeShown accepts. The counts of uses and the previous
 * formula steer later draws away from repeats.
 */
#include "games/drills/falling_blocks/falling_blocks_problems.h"

#include "engine/engine.h"
#include "gamekit/param_manager.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::FallingBlocks
{

enum Column { kLevel, kNumber, kFormula, kCondition };

static bool canBeShown(const Formula& formula)
{
    // A formula that cannot be computed counts as −1 and so fails like a negative result.
    return (formula.sign() == '+' || formula.sign() == '-') && executeFormula(formula).value_or(-1) >= 0;
}

std::vector<FallingBlocksProblem> loadProblems(int level)
{
    std::vector<FallingBlocksProblem> problems;
    std::map<std::string, int> uses;
    std::string previous;
    auto countFaults = [&](const std::pair<Formula, std::string>& drawn) {
        const auto& [formula, condition] = drawn;
        // Must come before the answer is read below, as there may be none. Its 4 is worse than the
        // 3 that a repeat and a missed condition make together.
        if (!canBeShown(formula)) return 4;
        bool repeats = formula.text() == previous || uses[formula.text()] >= 2;
        return repeats + 2 * !validateAnswer(*executeFormula(formula), condition);
    };
    for (const SheetProblem& problem : readProblems(level, kNumber, EmptyNumber::next)) {
        if (problems.size() == 2 * kProblemsInHalf) break;
        // Repeats are counted for each half, but previous is kept, so the seventh problem is still
        // compared with the sixth.
        if (problems.size() == kProblemsInHalf) uses.clear();
        auto draw = [&] {
            const SheetRow& row = pick(problem.rows);
            return std::pair(parseFormula(row[kFormula]), row[kCondition]);
        };
        Formula formula = drawBounded("FallingBlocks, level " + std::to_string(level), draw, countFaults).first;
        // Leaves no hole in the ids, since they are taken from the number of problems kept so far.
        if (!canBeShown(formula)) continue;
        ++uses[previous = formula.text()];
        problems.push_back(
            {int(problems.size()), formula.left(), formula.sign(), formula.right(), *executeFormula(formula)});
    }
    return problems;
}

std::string findBlankInSheet()
{
    constexpr std::pair<size_t, const char*> kChecked[] = {
        {kNumber, "problemNum"}, {kFormula, "question"}, {kCondition, "answer_range"}};
    int number = 0;
    for (const auto& row :
         SimpleUtil::readTSV(Files::getInstance()->getString(ParamManager::getInstance()->sheetPath))) {
        // Counts skipped rows too, so the number reported is the row's place in the sheet, from 1.
        ++number;
        // Rows without a level are passed over, so blanks in them are not reported.
        if (row.empty() || SimpleUtil::trim(row[kLevel]).empty()) continue;
        for (auto [column, name] : kChecked)
            if (column < row.size() && SimpleUtil::isBlank(row[column]))
                return std::string("#") + name + " row:" + std::to_string(number) + ", " + row[column] +
                       "\nBlank error";
    }
    return "";
}

} // namespace HalvoGameCommon::FallingBlocks
