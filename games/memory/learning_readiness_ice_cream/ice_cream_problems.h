/*
 * Describes one ice cream problem, a puzzle with the attempt rules it inherits, and names its
 * sheets.
 */
#pragma once

#include "games/memory/common/attempt_flow.h"
#include "games/memory/ice_cream/cone_puzzle.h"

namespace LearningReadinessIceCream
{

inline constexpr const char* kConfigSheet = "lricecream/stage/learningreadinessicecream_config.tsv";
inline constexpr const char* kStagesSheet = "lricecream/stage/learningreadinessicecream_stages.tsv";

struct sIceCreamProblem : Memory::AttemptRules {
    int seq = 0; // only for the log
    // Its heartCount comes from the sheet's column for the move limit.
    HalvoGameCommon::IceCream::ConePuzzle puzzle;
};

std::vector<sIceCreamProblem> generateProblem(int level);

} // namespace LearningReadinessIceCream
