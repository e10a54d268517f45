#pragma once

#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::BeadsPlay
{

constexpr size_t kMostBeads = 12, kMostThreaded = 10;

// What the beads say, in the order of their threading: "3", "3×2", "9".
using Problem = std::vector<std::string>;

std::vector<Problem> drawProblems(int level);
int calculateExpression(const std::string& cell);
int getMultiplier(const Problem& problem);
// What a bead shows for a moment when it isn't its turn: "12" for "3×4", "3×4" for "12".
std::string getOtherForm(const std::string& shown, int value, int multiplier);

// Where the beads lie at first: eight around the middle, four towards the edges. All twelve, in any order.
std::vector<Vec2> drawPlaces(Size field);

} // namespace HalvoGameCommon::BeadsPlay
