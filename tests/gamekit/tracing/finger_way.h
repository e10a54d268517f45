#pragma once

#include <vector>

#include "engine/engine.h"

// Of a way's close points those that a brisk finger touches, frame by frame.
inline std::vector<Vec2> inFingerSteps(const std::vector<Vec2>& way, float step = 35)
{
    std::vector<Vec2> steps;
    for (const Vec2& point : way)
        if (steps.empty() || &point == &way.back() || point.distance(steps.back()) >= step) steps.push_back(point);
    return steps;
}
