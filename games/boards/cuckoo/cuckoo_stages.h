#pragma once

#include <vector>

namespace HalvoGameCommon::Cuckoo
{

inline constexpr int kHoles = 12;

struct Level {
    bool hasBirds = true; // else number pads
    int stageCount = 0, sequenceLength = 1;
    bool strictOrder = false;
    bool showNumberCards = false, showOnHoles = false; // the numbers are spoken in any case
};

Level readLevel(int level); // without stages when the sheet lacks it

// Holes in even steps, clockwise: 2, 5, 8, 11. Others than the last ones, if there are others.
std::vector<int> drawSequence(int length, const std::vector<int>& last = {});

} // namespace HalvoGameCommon::Cuckoo
