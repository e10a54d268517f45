#include "games/number/fish_tank/fish_tank_problem_bank.h"

#include <json/value.h>

#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/formula.h"
#include "gamekit/problems/problem_sheet.h"

namespace FishTank
{

using namespace HalvoGameCommon;

static constexpr char kSheet[] = "FishTank/stage/fishtank_stages.tsv";
enum Column { kQuestionType = 1, kSkip, kSlotType, kOptionCount, kGroup, kFormula, kCondition, kColumns };

namespace
{

struct Drawn {
    Formula formula;
    std::string condition;
    int answer = -1;
};

Drawn drawFrom(SheetRow row)
{
    row.resize(kColumns);
    Formula formula = parseFormula(row[kFormula]);
    return {formula, row[kCondition], formula.sign() ? executeFormula(formula).value_or(-1) : -1};
}

// Of each the last cell that is filled holds for the whole level.
Json::Value readSettings(int level)
{
    SheetRow settings(kGroup);
    for (const SheetRow& row : readLevelRows(kSheet, level))
        for (size_t column = 0; column < std::min(row.size(), settings.size()); ++column)
            if (!row[column].empty()) settings[column] = row[column];

    Json::Value parameters;
    parameters["level"] = level;
    parameters["questionType"] = settings[kQuestionType];
    parameters["skipStep2"] = VeskUtil::stringToLower(settings[kSkip]) == "true";
    parameters["slotType"] = settings[kSlotType];
    parameters["optionCount"] = std::max(0, VeskUtil::stoi(settings[kOptionCount]));
    return parameters;
}

} // namespace

Json::Value FishTankProblemBank::generateParameters(int level)
{
    auto countFaults = [this](const Drawn& drawn) {
        return 10 * (drawn.answer < 0) + usedFormulas_.contains(drawn.formula.text()) +
               !validateAnswer(drawn.answer, drawn.condition);
    };

    Json::Value parameters = readSettings(level);
    parameters["problems"] = Json::arrayValue;
    for (const SheetProblem& group : readProblems(kSheet, level, kGroup, EmptyNumber::next)) {
        Drawn drawn = drawBounded(
            "FishTank, level " + std::to_string(level), [&] { return drawFrom(pick(group.rows)); }, countFaults);
        if (drawn.answer < 0) continue;
        usedFormulas_.insert(drawn.formula.text());

        Json::Value& problem = parameters["problems"].append(Json::objectValue);
        problem["lhs"] = drawn.formula.tokens[0];
        problem["op"] = drawn.formula.tokens[1];
        problem["rhs"] = drawn.formula.tokens[2];
        problem["answer"] = drawn.answer;
    }
    return parameters;
}

} // namespace FishTank
