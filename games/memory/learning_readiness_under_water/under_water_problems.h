/*
 * Names the stage sheet and declares how a level becomes animal runs, which need no fields beyond
 * AnimalRun.
 */
#pragma once

#include "games/memory/under_water/animal_run.h"

namespace LearningReadinessUnderWater
{

inline constexpr const char* kStagesSheet = "lrunderwater/stage/learningreadinessunderwater_stages.tsv";

using sUnderWaterProblem = HalvoGameCommon::UnderWater::AnimalRun;

std::vector<sUnderWaterProblem> generateProblem(int level);

} // namespace LearningReadinessUnderWater
