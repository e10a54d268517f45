#pragma once

#include <vector>

namespace HalvoGameCommon::Counting
{

struct Problem {
    int count = 0;     // what there is to count, and the answer
    int groupSize = 1; // pieces in a pack: 1, 2, 3, 5, 10 or 100
};

// How the things lie on the table; in frames: single pieces on trays of ten.
enum class Arrangement { center, topLeft, topCenter, middleLeft, inFrames };

struct Level {
    std::vector<Problem> problems;
    Arrangement arrangement = Arrangement::center;
};

// Other numbers every time.
Level drawLevel(int level);

} // namespace HalvoGameCommon::Counting
