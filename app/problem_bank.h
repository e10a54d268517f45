#pragma once

#include <json/value.h>
#include <string>

// Makes the problems of one of the app's own games.
class ProblemBank
{
public:
    virtual ~ProblemBank() = default;

    // What the game's prepareNewGameWithLevel() gets. Levels count from 1.
    virtual Json::Value generateParameters(int level) = 0;
    // For the games that take their problems otherwise; `false` from the others.
    virtual Json::Value generateParametersWithKey(const std::string& /*key*/) { return false; }
    virtual Json::Value generateParametersWithFileName(const std::string& /*fileName*/) { return false; }
};
