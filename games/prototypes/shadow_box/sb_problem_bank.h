#pragma once

#include <vector>

#include "app/problem_bank.h"

namespace ShadowBox
{

inline const std::string kFolder = "ShadowBox/", kCenter = "nodeCenter";

class SBProblemBank : public ProblemBank
{
public:
    Json::Value generateParameters(int level) override;
};

struct Stage {
    std::vector<std::string> candidates; // the shapes on the table
    std::vector<std::string> shadows;    // none where the set hasn't what it asks for
    std::vector<std::string> slots;      // where each shadow hangs
    bool isColumn = false;
};

Stage drawStage(const Json::Value& set, int shapeCount, int bottomCount);

} // namespace ShadowBox
