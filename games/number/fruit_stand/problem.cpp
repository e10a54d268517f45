#include "games/number/fruit_stand/problem.h"

#include <numeric>

#include "engine/engine.h"
#include "foundation/vesk_util.h"

namespace VavarEdov
{

using HalvoGameCommon::SheetRow;

enum Column { kLabel, kLevel, kWorksheet, kOperation = 4, kExpression, kShuffle = 7, kColumns };
static constexpr size_t kProblems = 5;

int Problem::getAnswer() const
{
    return isSubtraction ? operands[0] - operands[1] : std::accumulate(operands.begin(), operands.end(), 0);
}

bool Problem::fitsTheBoxes() const
{
    if (!hasTwoOperands() && (isSubtraction || operands.size() != 3)) return false;
    int most = hasTwoOperands() ? 20 : 10;
    if (!std::ranges::all_of(operands, [=](int operand) { return operand >= 0 && operand <= most; })) return false;
    return !isSubtraction || (operands[1] >= 1 && operands[1] <= std::min(operands[0], 10));
}

Problem parseProblem(const SheetRow& row)
{
    Problem problem;
    problem.isSubtraction = row[kOperation] == "SUB";
    for (const std::string& operand : VeskUtil::split(row[kExpression], problem.isSubtraction ? '-' : '+'))
        problem.operands.push_back(VeskUtil::stoi(operand));
    return problem;
}

std::vector<Problem> chooseProblems(std::vector<SheetRow> rows)
{
    for (SheetRow& row : rows) row.resize(kColumns);
    std::erase_if(rows, [](const SheetRow& row) {
        if (VeskUtil::trim(row[kLabel]).empty()) return true;
        bool fits = parseProblem(row).fitsTheBoxes();
        if (!fits) reportMissing("problem", "VavarEdov: " + row[kExpression]);
        return !fits;
    });
    if (rows.empty()) return {};

    int worksheets = 0;
    for (const SheetRow& row : rows) worksheets = std::max(worksheets, VeskUtil::stoi(row[kWorksheet]));
    bool shuffled = worksheets <= 1 || VeskUtil::stringToLower(rows[0][kShuffle]) == "y";
    if (worksheets > 1) {
        int worksheet = randomInt(1, worksheets);
        std::erase_if(rows, [=](const SheetRow& row) { return VeskUtil::stoi(row[kWorksheet]) != worksheet; });
    }
    if (shuffled) shuffle(rows);

    std::vector<Problem> problems;
    for (const SheetRow& row : rows)
        if (problems.size() < kProblems) problems.push_back(parseProblem(row));
    return problems;
}

std::vector<Problem> loadProblems(int level)
{
    return chooseProblems(HalvoGameCommon::readLevelRows("VavarEdov/stage/vavaredov_stages.tsv", level, kLevel));
}

} // namespace VavarEdov
