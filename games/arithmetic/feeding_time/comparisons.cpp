#include "games/arithmetic/feeding_time/comparisons.h"

#include <algorithm>
#include <set>

#include "engine/services/random.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::DizedaVezod
{

std::string ObjectData::getText() const
{
    return kind == Kind::operation ? formula.text() : std::to_string(amount);
}

Sign ProblemStruct::getAnswer() const
{
    return left.amount > right.amount ? Sign::greater : left.amount == right.amount ? Sign::equal : Sign::less;
}

namespace
{

using Kind = ObjectData::Kind;
constexpr size_t kLeftCells = 3, kRightCells = 7;
constexpr int kMostOnALeaf = 10;

// The four cells of a side
struct SideRule {
    SideRule(const SheetRow& row, size_t first)
        : kind(row[first]), value(row[first + 1]), condition(row[first + 3]),
          divisor(std::max(1, SimpleUtil::stoi(row[first + 2])))
    {
    }
    std::string kind, value, condition;
    int divisor;
};

struct Draw {
    ProblemStruct problem;
    bool keepsTheRules = true;

    std::string getKey() const { return problem.left.getText() + "," + problem.right.getText(); }
};

ObjectData makeOperation(const Formula& formula)
{
    return {Kind::operation, executeFormula(formula).value_or(0), formula};
}

ObjectData drawSide(const SideRule& rule)
{
    if (rule.kind != "operation") {
        int amount = drawNumber(rule.value);
        bool isFruit = rule.kind == "object" && amount >= 1 && amount <= kMostOnALeaf;
        return {isFruit ? Kind::object : Kind::number, amount, {}};
    }
    return drawBounded(
        rule.value, [&] { return makeOperation(parseFormula(rule.value)); },
        [&](const ObjectData& side) {
            return regroups(side.formula, kOnes) + (side.amount % rule.divisor != 0) + (side.amount < 1) +
                   !validateAnswer(side.amount, rule.condition);
        });
}

Draw drawProblem(const SheetRow& row)
{
    SideRule leftRule(row, kLeftCells), rightRule(row, kRightCells);
    ObjectData left = drawSide(leftRule);
    if (left.kind == Kind::operation && rightRule.kind == "reverse") {
        Formula turned = left.formula;
        std::ranges::reverse(turned.tokens);
        bool commutes = turned.sign() == '+' || turned.sign() == 'x';
        return {{left, makeOperation(turned)}, commutes && turned.left() != turned.right()};
    }
    ObjectData right = drawSide(rightRule);
    return {{left, right}, left.amount % leftRule.divisor == 0 && right.amount % rightRule.divisor == 0};
}

} // namespace

std::vector<ProblemStruct> loadProblems(int level)
{
    std::vector<ProblemStruct> problems;
    std::set<std::string> used;
    for (const SheetProblem& group : readProblems(level)) {
        Draw draw = drawBounded(
            "DizedaVezod, level " + std::to_string(level), [&] { return drawProblem(pick(group.rows)); },
            [&](const Draw& next) { return used.contains(next.getKey()) + 2 * !next.keepsTheRules; });
        used.insert(draw.getKey());
        problems.push_back(draw.problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::DizedaVezod
