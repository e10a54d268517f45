#pragma once

#include <vector>

#include "engine/engine.h"
#include "games/everyday/line_matching/line_matching_problem_bank.h"

namespace LineMatching
{

// Where a line starts or ends.
struct Dot {
    int object = 0;
    Vec2 side; // away from its box, of length 1
    Sprite* sprite = nullptr;
    bool isFree = true;

    Vec2 getPosition() const { return sprite->getPosition(); }
    bool isNear(Vec2 point) const
    {
        Size reach = sprite->getContentSize() * 4;
        return Rect(getPosition() - Vec2(reach) / 2, reach).contains(point);
    }
};

// A box with its picture and its dots.
struct GameObject {
    int slot = 0; // in its row or column
    Sprite *box = nullptr, *picture = nullptr;
    std::vector<Dot> dots;
};

inline bool belongTogether(int object, int other)
{
    return object % kInLine == other % kInLine;
}

} // namespace LineMatching
