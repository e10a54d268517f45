#pragma once

#include <array>

#include "engine/handwriting/stroke_shape.h"

namespace engine
{

// Tells digits by their shapes, with one hidden layer. It is taught at build time: art/handwriting.
struct DigitNetwork {
    static constexpr size_t kHidden = 160, kNoDigit = 10, kAnswers = 11;
    using Hidden = std::array<float, kHidden>;
    using Shares = std::array<float, kAnswers>; // they make 1

    static const DigitNetwork& getTaught();

    Hidden see(const StrokeShape& shape) const;
    Shares judge(const Hidden& hidden) const;

    std::array<Hidden, StrokeShape::kLength> inWeights;
    Hidden inBias;
    std::array<Shares, kHidden> outWeights;
    Shares outBias;
};

} // namespace engine
