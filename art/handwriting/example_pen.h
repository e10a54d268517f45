#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/handwriting/stroke_shape.h"

namespace art
{

using engine::Stroke;
using engine::Vec2;

// Draws templates as many hands would: other slants, proportions, gaps, hooks, curls and ends.
// The same seed draws the same.
class ExamplePen
{
public:
    explicit ExamplePen(uint32_t seed) : state_(seed) {}

    std::vector<Stroke> draw(std::string_view path); // about 2 high, around the origin
    std::vector<Stroke> scribble();

    float uniform(float low, float high);
    bool often(float share) { return uniform(0, 1) < share; }

private:
    float normal(float deviation) { return deviation * (uniform(-1, 1) + uniform(-1, 1) + uniform(-1, 1)); }
    void addCurl(Stroke& line);
    void addHook(Stroke& line);
    void warp(std::vector<Stroke>& strokes);

    uint32_t state_;
};

} // namespace art
