#pragma once

#include "app/problem_bank.h"

class VeskGameScene;

// The ways to practise and their problems, which are still to come.
struct RegularPracticeScene {
    static VeskGameScene* create() { return nullptr; }
};
struct TimedPracticeScene : RegularPracticeScene {
};
struct TrueFalsePracticeScene : RegularPracticeScene {
};

struct PracticeProblemView_ProblemBank : ProblemBank {
    Json::Value generateParameters(int) override { return {}; }
};
struct TimedPractice_ProblemBank : PracticeProblemView_ProblemBank {
};
struct TrueFalsePractice_ProblemBank : PracticeProblemView_ProblemBank {
};
