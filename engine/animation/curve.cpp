#include "engine/animation/curve.h"

#include <algorithm>
#include <cmath>
#include <iterator>

#include "engine/base/geometry.h"

namespace engine
{

bool findEase(const std::string& name, Ease& ease)
{
    static const char* const names[] = {"line", "hold", "smooth", "in", "out", "over"};
    auto found = std::find(std::begin(names), std::end(names), name);
    if (found == std::end(names)) return false;
    ease = Ease(found - std::begin(names));
    return true;
}

float bend(Ease ease, float t)
{
    constexpr float kOvershoot = 1.7f;
    switch (ease) {
    case Ease::line:
        return t;
    case Ease::hold:
        return t < 1 ? 0 : 1;
    case Ease::smooth:
        return (1 - std::cos(t * kPi)) / 2;
    case Ease::in:
        return t * t;
    case Ease::out:
        return t * (2 - t);
    case Ease::over:
        return 1 + (t - 1) * (t - 1) * ((kOvershoot + 1) * (t - 1) + kOvershoot);
    }
    return t;
}

float Curve::sample(float at) const
{
    auto next = std::upper_bound(keys_.begin(), keys_.end(), at, [](float at, const Key& key) { return at < key.at; });
    if (next == keys_.begin()) return next->value;
    const Key& key = next[-1];
    if (next == keys_.end() || key.ease == Ease::hold) return key.value;
    return key.value + (next->value - key.value) * bend(key.ease, (at - key.at) / (next->at - key.at));
}

} // namespace engine
