#include "games/number/big_numbers/dazuvo_razed_problem_bank.h"

#include <json/value.h>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"

namespace DazuvoRazed
{

using namespace HalvoGameCommon;

static constexpr char kSheet[] = "dazuvorazed/stage/dazuvorazed_stages.tsv";
enum Column { kNumber = 1, kFormula, kQuestionOptions, kAnswerRange, kAnswerOptions, kColumns };

namespace
{

struct Drawn {
    SheetRow row;
    Formula formula;
    int answer = -1; // negative ones can't be typed
};

Drawn drawFrom(SheetRow row)
{
    row.resize(kColumns);
    Formula formula = parseFormula(row[kFormula], getOptionMap(row[kQuestionOptions]));
    return {row, formula, formula.sign() ? executeFormula(formula).value_or(-1) : -1};
}

} // namespace

bool regroupsAsAsked(const Formula& formula, bool regrouping)
{
    if (formula.sign() != '+' && formula.sign() != '-') return true;
    return regroups(formula, kOnes) + regroups(formula, kTens) == (regrouping ? 1 : 0);
}

Json::Value DazuvoRazed_ProblemBank::generateParameters(int level)
{
    auto countFaults = [this](const Drawn& drawn) {
        bool regrouping = getOptionMap(drawn.row[kAnswerOptions], ',')["regrouping"] == "true";
        return 10 * (drawn.answer < 0) + used_.contains(drawn.formula.text()) +
               !regroupsAsAsked(drawn.formula, regrouping) + !validateAnswer(drawn.answer, drawn.row[kAnswerRange]);
    };

    Json::Value parameters;
    parameters["level"] = level;
    parameters["problems"] = Json::arrayValue;
    for (const SheetProblem& rows : readProblems(kSheet, level, kNumber, EmptyNumber::next)) {
        Drawn drawn = drawBounded(
            "DazuvoRazed, level " + std::to_string(level), [&] { return drawFrom(pick(rows.rows)); }, countFaults);
        if (drawn.answer < 0) continue;
        used_.insert(drawn.formula.text());

        Json::Value& problem = parameters["problems"].append(Json::objectValue);
        problem["num1"] = drawn.formula.tokens[0];
        problem["op"] = drawn.formula.tokens[1];
        problem["num2"] = drawn.formula.tokens[2];
        problem["answer"] = drawn.answer;
    }
    return parameters;
}

} // namespace DazuvoRazed
