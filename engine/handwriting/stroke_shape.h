#pragma once

#include <array>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/geometry.h"

namespace engine
{

using Stroke = std::vector<Vec2>; // y down

Rect getBounds(std::span<const Stroke> strokes); // nothing when they have no points

// A drawing as numbers that can be compared: how much line runs in each of four
// directions in each field of a grid, whatever its size, place and pen path.
class StrokeShape
{
public:
    static constexpr int kGrid = 8, kDirections = 4, kLength = kGrid * kGrid * kDirections;

    // Nothing for a drawing without extent.
    static std::optional<StrokeShape> of(std::span<const Stroke> strokes);

    float squaredDistance(const StrokeShape& other) const;

private:
    void addStep(Vec2 place, Vec2 direction);
    void blur();

    std::array<float, kLength> line_{};
};

} // namespace engine
