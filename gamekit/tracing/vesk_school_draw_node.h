#pragma once

#include <span>
#include <vector>

#include "engine/drawing/program.h"
#include "engine/engine.h"

namespace HalvoGameCommon
{

class VeskSchoolDrawNode : public DrawNode
{
public:
    // One thick line through the points, with round ends and corners.
    void drawSegments(std::span<const Vec2> points, float width, Color color);

    struct StripCorner {
        Vec2 position, fromCenterLine;
    };
    static std::vector<StripCorner> buildStrip(std::span<const Vec2> points, float width); // three a triangle
};

} // namespace HalvoGameCommon
