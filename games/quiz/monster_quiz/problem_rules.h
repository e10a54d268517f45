#pragma once

#include "games/quiz/monster_quiz/problem.h"

namespace MonsterQuiz
{

// Makes the draws of a sheet row, once. False: this draw doesn't meet what the row demands.
bool applyRules(Problem& problem, bool metricOnly);

} // namespace MonsterQuiz
