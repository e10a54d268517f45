#pragma once

#include <optional>
#include <vector>

namespace HalvoGameCommon::RedoRozOred
{

// Eggs in a rectangle.
struct Block {
    int columns = 0, rows = 0;

    int count() const { return columns * rows; }
    bool operator==(const Block&) const = default;
};

constexpr Block kSmallTray{6, 5}, kBigTray{10, 6};

struct StageInfo {
    Block tray = kSmallTray;
    int eggCount = 0;
    int monsterNumber = 1;
    std::optional<Block> guide; // what the hand shows a newcomer, from the second row and column on

    std::optional<Block> findBlock() const; // of that many eggs on its tray
};

// Four of the level's orders, each with another customer. Those that are no rectangle of their tray are left out.
std::vector<StageInfo> loadProblems(int level);

} // namespace HalvoGameCommon::RedoRozOred
