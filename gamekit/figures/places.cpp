/*
 * Computes places for things: evenly around a middle, in rows, or at random and away from others.
 */
#include "gamekit/figures/places.h"

#include <algorithm>
#include <cmath>

#include "engine/services/random.h"

namespace HalvoGameCommon
{

float spread(int index, int count, float step)
{
    // Four things with a step of 10 stand at -15, -5, 5 and 15.
    return (float(index) - float(count - 1) / 2) * step;
}

std::vector<engine::Vec2> placeInRows(int count, const Rows& rows)
{
    // Both are rounded up: 12 things in rows of 5 make 3 rows and 2 pairs of rows.
    int rowCount = (count - 1) / rows.length + 1, tens = (rowCount + 1) / 2;
    std::vector<engine::Vec2> places;
    for (int i = 0; i < count; ++i) {
        int row = i / rows.length;
        int inRow = rows.centersShortRow ? std::min(rows.length, count - row * rows.length) : rows.length;
        places.emplace_back(spread(i % rows.length, inRow, rows.step.x),
                            -spread(row, rowCount, rows.step.y) - spread(row / 2, tens, rows.gapBetweenTens));
    }
    return places;
}

engine::Vec2 drawFreePlace(engine::Rect area, const std::vector<engine::Vec2>& taken, float room)
{
    constexpr int kMostDraws = 100;
    engine::Vec2 best;
    // Below any distance, so the first draw is kept even right on a taken place.
    float most = -1;
    for (int draws = 0; draws < kMostDraws && most < room; ++draws) {
        engine::Vec2 place{engine::randomFloat(area.minX(), area.maxX()),
                           engine::randomFloat(area.minY(), area.maxY())};
        // With nothing taken the distance stays endless, and the first draw ends the search.
        float free = INFINITY;
        for (engine::Vec2 other : taken) free = std::min(free, place.distance(other));
        if (free <= most) continue;
        best = place;
        most = free;
    }
    return best;
}

} // namespace HalvoGameCommon
