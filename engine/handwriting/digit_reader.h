#pragma once

#include <vector>

#include "engine/handwriting/stroke_shape.h"

namespace engine
{

// Reads one handwritten digit by its shape, so the order, direction and number of the strokes
// don't matter. Safe to use from several threads.
class DigitReader
{
public:
    using Stroke = engine::Stroke;

    struct Result {
        int digit = -1;       // none of them
        float confidence = 0; // 0 to 1, against the other digits and against being none at all
    };

    static const DigitReader& getInstance();

    Result read(const std::vector<Stroke>& strokes) const;
};

} // namespace engine
