#pragma once

#include <array>
#include <vector>

namespace HalvoGameCommon::FerrisWheel
{

inline constexpr int kPlaces = 12; // the first at one o'clock

struct Place {
    int number = 0;
    bool isProblem = false; // its car jumps off
};
using Problem = std::array<Place, kPlaces>;

inline constexpr int kLevels = 5;
bool emptiesTheWheel(int level);
std::vector<Problem> drawProblems(int level);

} // namespace HalvoGameCommon::FerrisWheel
