#pragma once

#include <json/value.h>

#include "app/problem_bank.h"

// For the games that find their problems themselves.
class LevelBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override
    {
        Json::Value parameters;
        parameters["level"] = level;
        return parameters;
    }
};
