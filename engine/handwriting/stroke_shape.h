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

// A drawing as numbers: in each field of a grid, how much line runs in each of four directions
// and whether a line ends there, whatever the drawing's size, place and pen path.
class StrokeShape
{
public:
    static constexpr int kGrid = 10, kDirections = 4, kChannels = kDirections + 1, kLength = kGrid * kGrid * kChannels;

    // Nothing for a drawing without extent.
    static std::optional<StrokeShape> of(std::span<const Stroke> strokes);

    std::array<float, kLength> amounts{};

private:
    void addLine(const Stroke& points);
    void addEnds(const std::vector<Stroke>& lines);
    void add(Vec2 place, int channel, float amount);
};

} // namespace engine
