#pragma once

#include <string>

#include "engine/base/log.h"

namespace HalvoGameCommon
{

// Draws until nothing is wrong with what comes. Where there is nothing of the kind, it takes the
// least wrong of many and says so in the log, so that a game always goes on. `draw` is then asked
// 10,000 times: it had better not search for long itself.
//
//     Problem problem = drawBounded("Cookies, level 3", [&] { return drawProblem(pick(rows)); },
//                                   [&](const Problem& p) { return used.contains(p) + 10 * (p.answer < 0); });
template <class Draw, class CountFaults>
auto drawBounded(const std::string& what, Draw draw, CountFaults countFaults)
{
    constexpr int kMostDraws = 10000;
    auto best = draw();
    int fewest = countFaults(best);
    for (int draws = 1; fewest > 0 && draws < kMostDraws; ++draws) {
        auto next = draw();
        int faults = countFaults(next);
        if (faults >= fewest) continue;
        best = std::move(next);
        fewest = faults;
    }
    if (fewest > 0) reportMissing("problem", what + ": nothing better to draw");
    return best;
}

} // namespace HalvoGameCommon
