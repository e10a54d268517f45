/*
 * Describes one flowers problem, with the attempt rules it inherits, and names the sheets that the
 * game reads.
 */
#pragma once

#include "games/memory/common/attempt_flow.h"
#include "games/memory/flowers/flower_layouts.h"

namespace LearningReadinessFlowers
{

inline constexpr const char* kConfigSheet = "lrflowers/stage/learningreadinessflowers_config.tsv";
inline constexpr const char* kLayoutSheet = "lrflowers/stage/learningreadinessflowers_layout.tsv";
inline constexpr const char* kStagesSheet = "lrflowers/stage/learningreadinessflowers_stages.tsv";

struct sFlowersProblem : Memory::AttemptRules {
    // The length is what the sheet asks for; the sequence is shorter if the layout has fewer
    // flowers.
    int length = 0, layoutNumber = 0;
    HalvoGameCommon::Flowers::Layout flowers;
    std::vector<int> sequence; // ids
};

std::vector<sFlowersProblem> generateProblem(int level);

} // namespace LearningReadinessFlowers
