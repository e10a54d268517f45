#pragma once

#include <deque>
#include <map>

#include "games/memory/ice_cream/cone_puzzle.h"

namespace HalvoGameCommon::IceCream
{

using Moves = std::vector<std::pair<size_t, size_t>>; // from a cone to a cone

// The shortest way to the target; empty when there is none.
inline Moves findMoves(const ConePuzzle& puzzle, const Stacks& from)
{
    std::map<Stacks, Moves> ways{{from, {}}};
    for (std::deque<Stacks> open{from}; !open.empty(); open.pop_front()) {
        const Stacks& stacks = open.front();
        if (puzzle.isMatchedBy(stacks)) return ways[stacks];
        for (size_t a = 0; a < kCones; ++a)
            for (size_t b = 0; b < kCones; ++b) {
                if (a == b || stacks[a].empty() || stacks[b].size() >= puzzle.capacities[b]) continue;
                Stacks next = stacks;
                next[b].push_back(next[a].back());
                next[a].pop_back();
                auto [way, isNew] = ways.try_emplace(next, ways[stacks]);
                if (!isNew) continue;
                way->second.emplace_back(a, b);
                open.push_back(next);
            }
    }
    return {};
}

} // namespace HalvoGameCommon::IceCream
