#pragma once

#include <optional>

#include "engine/engine.h"

namespace WordKicker
{

enum class Shot { miss, timeOver, lob, straight, last };

inline constexpr float kShotSeconds = 3, kShotFadesAt = 2.9f;

// The ball at a moment of a shot.
struct BallMoment {
    Vec2 foot;                     // from the penalty spot
    std::optional<float> rotation; // of a rolling ball
    float spin = 0;                // of a flying one, in degrees a second
    bool hasTrail = false;
    int opacity = 255;
};
BallMoment getBallMoment(Shot shot, float elapsed);

} // namespace WordKicker
