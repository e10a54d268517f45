#pragma once

#include <array>
#include <span>
#include <vector>

#include "engine/handwriting/stroke_shape.h"

namespace engine
{

// Reads one handwritten digit. Compares drawn shapes, so the order, direction and
// number of the strokes don't matter. Safe to use from several threads.
class DigitReader
{
public:
    using Stroke = engine::Stroke;

    struct Result {
        int digit = -1; // none of them
        // How much it looks like that digit at all, 0 to 1: an honest measure, not
        // a share among the ten.
        float confidence = 0;
    };

    static const DigitReader& getInstance();

    Result read(const std::vector<Stroke>& strokes) const;
    // All digits, the likeliest first.
    std::vector<Result> rank(const std::vector<Stroke>& strokes) const;

private:
    DigitReader();
    std::array<float, 10> compare(std::span<const Stroke> strokes) const;

    struct Example {
        int digit;
        StrokeShape shape;
    };
    std::vector<Example> examples_;
};

} // namespace engine
