#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::ShapeMatching
{

// Where the middles of cards lie: each somewhere in a cell of its own, as far apart as a few tries get them.
class CardSlotBuilder
{
public:
    static std::vector<Vec2> deal(size_t sets, Size board, Size card); // two a set, half of them in each half
    static std::vector<Vec2> pointsInBoundary(size_t count, Rect rect, Size card);
    static std::vector<Vec2> candidatePointsInBoundary(size_t count, Rect rect, Size card); // at least that many
};

} // namespace HalvoGameCommon::ShapeMatching
