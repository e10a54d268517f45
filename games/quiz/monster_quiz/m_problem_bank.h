#pragma once

#include <vector>

#include "app/problem_bank.h"
#include "games/quiz/monster_quiz/problem.h"

namespace MonsterQuiz
{

// A quiz is the rows of problemSheet.csv with its type and level, a problem each.
class MProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int) override { return Json::objectValue; } // the monster names the quiz
    static std::vector<Problem> loadData(const std::string& type, int level, bool metricOnly);
};

} // namespace MonsterQuiz
