#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::IceCream
{

inline constexpr size_t kCones = 3;

using Stacks = std::vector<std::vector<int>>; // from the left; the kinds of scoops, 1 and up, from the bottom

struct ConePuzzle {
    int heartCount = 0; // a move costs one
    Stacks target, start;
    std::vector<size_t> capacities;
    std::vector<int> flavourOrder;

    // "12-30-4": a digit is a scoop, a 0 an empty place. The start tells what each cone can hold.
    void readStacks(const std::string& targetCell, const std::string& startCell);
    // Another order than the present one; where a flavour can be spared, without its first.
    void drawFlavours(int flavours);

    bool isPlayable() const;
    bool isMatchedBy(const Stacks& stacks) const;
    int getFlavour(int kind) const { return flavourOrder[size_t(kind - 1)]; }
};

int countScoops(const Stacks& stacks);

std::vector<ConePuzzle> generatePuzzles(int level);

} // namespace HalvoGameCommon::IceCream
