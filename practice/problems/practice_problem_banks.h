#pragma once

#include "app/problem_bank.h"

// Each reads the file of a unit's key, and gives what it could read with the "key" beside it.

// {"Problems": [...]} becomes what PracticeProblemUnit::readAll() takes.
class PracticeProblemView_ProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override; // the file of that number, as it is
    Json::Value generateParametersWithKey(const std::string& key) override;
};

// A line a fact, as "7 + ? = 12"; "#" starts a comment line. Gives the "problems" of one game.
class TimedPractice_ProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
    Json::Value generateParametersWithKey(const std::string& key) override;
};

// {"problems": [...]}, each as TrueFalseProblemView takes it. Gives the "problems" of one game.
class TrueFalsePractice_ProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int) override { return generateParametersWithKey(""); }
    Json::Value generateParametersWithKey(const std::string& key) override;
};
