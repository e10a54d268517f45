#pragma once

#include "app/problem_bank.h"
#include "engine/services/files.h"
#include "foundation/json_text.h"

// Hands over a problem file as it is; null where there is none that can be read.
class leveltest_problembank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override { return generateParametersWithFileName(std::to_string(level)); }
    Json::Value generateParametersWithFileName(const std::string& name) override
    {
        Json::Value file;
        std::string text = engine::Files::getInstance()->getString("LevelTest/DataFiles/" + name + ".json");
        return parseJson(text, file) ? file : Json::Value();
    }
};
