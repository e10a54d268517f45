/*
 * Turns a table of steps between neighbouring units into positions for one level's island, centred
 * on the origin.
 */
#include "daily/island_layout.h"

namespace Daily
{

std::vector<Vec2> getIslandLayout(int level, int first, int last)
{
    // A diagonal climbs half of a straight step, so ne and se together end level, and ne minus se
    // is n.
    constexpr Vec2 n{0, 168}, ne{319, 84}, se{319, -84}, s{0, -168}, sw{-319, -84}, nw{-319, 84};
    // From each unit to the next, beginning at the tutorial
    const std::vector<Vec2> islands[] = {
        {n, ne, s, s, se, ne, n, se, n, n},        // A
        {s, se, n, n, se, s, ne, n, se, n},        // B
        {s, s, s, ne, n, n, se, s, s, ne},         // C
        {s, ne, ne, s, sw, se, ne, ne, s, s, nw},  // D
        {ne, s, s, ne, s, ne, n, se, s, s, nw},    // E
        {n, se, s, sw, nw, n, sw, s, se, se, ne},  // F
        {s, se, ne, se, ne, n, n, nw, sw, nw, sw}, // G
        {n, ne, se, s, s, sw, nw, nw, nw, n},      // H
    };
    if (last < first) return {};
    const auto& steps = islands[std::clamp(level, 1, int(std::size(islands))) - 1];

    std::vector<Vec2> places{{0, 0}};
    // Step i leads from unit i to i + 1. Level 1 from 1 to 3 takes ne and s: (0, 0), (319, 84),
    // (319, -84), which centring on (159.5, 0) shifts left by 159.5.
    for (int unit = first; unit < std::min(last, int(steps.size())); ++unit)
        places.push_back(places.back() + steps[size_t(unit)]);

    auto [left, right] = std::ranges::minmax(places, {}, &Vec2::x);
    auto [bottom, top] = std::ranges::minmax(places, {}, &Vec2::y);
    Vec2 middle{(left.x + right.x) / 2, (bottom.y + top.y) / 2};
    for (Vec2& place : places) place = place - middle;
    return places;
}

} // namespace Daily
