#include "games/quiz/monster_quiz/m_problem_bank.h"

#include <algorithm>

#include "engine/services/files.h"
#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"
#include "games/quiz/monster_quiz/cells.h"
#include "games/quiz/monster_quiz/problem_rules.h"

namespace MonsterQuiz
{

static bool isSame(const Problem& a, const Problem& b)
{
    return a.subType == b.subType && a.question == b.question && a.condition == b.condition && a.answer == b.answer;
}

static Problem drawProblem(const Problem& row, const std::vector<Problem>& earlier, bool metricOnly)
{
    bool mayRepeat = row.condition == "ignore_duplication" || (row.type == "drag" && row.subType == "figure");
    auto draw = [&] {
        Problem problem = row;
        bool isSound = applyRules(problem, metricOnly);
        bool repeats =
            !mayRepeat && std::ranges::any_of(earlier, [&](const Problem& other) { return isSame(problem, other); });
        return std::pair(problem, repeats + 10 * !isSound);
    };
    std::string what = "MonsterQuiz, level " + std::to_string(row.level) + ", " + row.subType + " " + row.question;
    return HalvoGameCommon::drawBounded(what, draw, [](const auto& drawn) { return drawn.second; }).first;
}

std::vector<Problem> MProblemBank::loadData(const std::string& type, int level, bool metricOnly)
{
    constexpr size_t kColumns = 8;
    std::vector<Problem> problems;
    for (auto row : VeskUtil::readCSV(engine::Files::getInstance()->getString(problemsFolder + "problemSheet.csv"))) {
        row.resize(kColumns);
        if (row[0] != type || toNumber(row[1]) != level) continue;
        problems.push_back(
            drawProblem({type, level, row[2], row[3], row[4], row[5], row[6], row[7], ""}, problems, metricOnly));
    }
    return problems;
}

} // namespace MonsterQuiz
