#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/handwriting/stroke_shape.h"

namespace engine
{

// Draws templates as many hands would: other slants, proportions, gaps and ends.
// The same seed draws the same.
class ExamplePen
{
public:
    explicit ExamplePen(uint32_t seed) : state_(seed) {}

    std::vector<Stroke> draw(std::string_view path);
    float uniform(float low, float high);

private:
    float wobble(float size) { return uniform(-size, size) + uniform(-size, size); }

    uint32_t state_;
};

} // namespace engine
