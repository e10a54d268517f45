#pragma once

#include "games/shapes/falling_shapes/falling_level.h"

// Each gives a problem, whose lists are set, its texts and its voice.
namespace HalvoGameCommon::FallingShapes
{

void wordShape(FallingShapesProblem& problem);                                      // "circles"
void wordColor(FallingShapesProblem& problem);                                      // "red circles"
void wordSize(FallingShapesProblem& problem);                                       // "big circles"
void wordFill(FallingShapesProblem& problem);                                       // "half colored circles"
void wordFraction(FallingShapesProblem& problem);                                   // "½ colored circles"
void wordCount(FallingShapesProblem& problem, const CountRule& rule, bool ofSides); // "shapes with 4 sides"

} // namespace HalvoGameCommon::FallingShapes
