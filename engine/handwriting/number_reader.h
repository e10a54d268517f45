#pragma once

#include <string>
#include <vector>

#include "engine/handwriting/stroke_shape.h"

namespace engine
{

class DigitReader;

// Reads digits that stand side by side, whatever the order of their strokes. Strokes
// that belong to no digit are passed over; "" when there is none.
std::string readNumber(const DigitReader& reader, std::vector<Stroke> strokes);

} // namespace engine
