#include "games/boards/cuckoo/cuckoo_stages.h"

#include <algorithm>

#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::Cuckoo
{

Level readLevel(int number)
{
    enum Column { kKind = 1, kStages, kLength, kStrict, kCards, kOnHoles };
    Level level;
    for (const SheetRow& row : readLevelRows(number)) {
        if (!row[kKind].empty()) level.hasBirds = !SimpleUtil::iCompare(row[kKind], "number");
        level.stageCount = std::max(0, SimpleUtil::stoi(row[kStages]));
        level.sequenceLength = std::clamp(SimpleUtil::stoi(row[kLength]), 1, kHoles);
        level.strictOrder = SimpleUtil::iCompare(row[kStrict], "true");
        level.showNumberCards = SimpleUtil::iCompare(row[kCards], "true");
        level.showOnHoles = SimpleUtil::iCompare(row[kOnHoles], "true");
    }
    return level;
}

std::vector<int> drawSequence(int length, const std::vector<int>& last)
{
    const int span = kHoles / length;
    std::vector<std::vector<int>> sequences;
    for (int start = 1; start <= span; ++start)
        for (int step = 1; step <= span; ++step)
            for (auto& holes = sequences.emplace_back(); std::ssize(holes) < length;)
                holes.push_back(start + int(holes.size()) * step);
    if (span > 1) std::erase(sequences, last);
    return pick(sequences);
}

} // namespace HalvoGameCommon::Cuckoo
