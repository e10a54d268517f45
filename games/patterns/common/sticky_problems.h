#pragma once

#include <vector>

namespace HalvoGameCommon::Sticky
{

// Each target is reached from the group that the one before has left.
struct TalliesLevel {
    int totalCreatures = 0;
    int initialCount = 0;       // in the ring at the start
    std::vector<int> preGroups; // sizes of the ready groups in the row, 1 to 3
    std::vector<int> targets;
};
TalliesLevel drawTalliesLevel(int level);

struct LabProblem {
    int startCount = 0; // in the jar
    int target = 0;
    std::vector<int> rackSizes; // four at most
};
std::vector<LabProblem> drawLabProblems(int level);

} // namespace HalvoGameCommon::Sticky
