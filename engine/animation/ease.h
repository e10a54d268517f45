#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <string>

// All in this header: the workshop bends its moves alike, without the engine.
namespace engine
{

// How a value leaves a key for the next one.
enum class Ease : uint8_t {
    line,
    hold,   // stays, then jumps
    smooth, // slow at both ends
    in,     // slow at first
    out,    // slow at last
    over,   // shoots past the next key and comes back
};

// False when there is no ease of that name.
inline bool findEase(const std::string& name, Ease& ease)
{
    static const char* const names[] = {"line", "hold", "smooth", "in", "out", "over"};
    auto found = std::find(std::begin(names), std::end(names), name);
    if (found == std::end(names)) return false;
    ease = Ease(found - std::begin(names));
    return true;
}

inline float bend(Ease ease, float t)
{
    constexpr float kOvershoot = 1.7f;
    switch (ease) {
    case Ease::line:
        return t;
    case Ease::hold:
        return t < 1 ? 0 : 1;
    case Ease::smooth:
        return (1 - std::cos(t * std::numbers::pi_v<float>)) / 2;
    case Ease::in:
        return t * t;
    case Ease::out:
        return t * (2 - t);
    case Ease::over:
        return 1 + (t - 1) * (t - 1) * ((kOvershoot + 1) * (t - 1) + kOvershoot);
    }
    return t;
}

} // namespace engine
