#pragma once

#include <string>
#include <vector>

#include "engine/handwriting/stroke_shape.h"

namespace engine
{

class DigitReader;

// A number as far as it is written.
struct NumberReading {
    std::string text;
    std::vector<int> digitStarts; // the first stroke of each digit
    int strokeCount = 0;
};

// Reads on after one or more new strokes: they belong to the last digit, or they
// begin a new one, alone or together with the stroke before them. `strokes` are
// all of the number's, `before` is what the previous call gave.
NumberReading readNumber(const DigitReader& reader, const std::vector<Stroke>& strokes,
                         const NumberReading& before = {});

} // namespace engine
