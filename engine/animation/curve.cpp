/*
 * Finds the keys around a moment and eases between them; before the first key and after the last
 * the value stays flat.
 */
#include "engine/animation/curve.h"

#include <algorithm>

namespace engine
{

float Curve::sample(float at) const
{
    auto next = std::upper_bound(keys_.begin(), keys_.end(), at, [](float at, const Key& key) { return at < key.at; });
    if (next == keys_.begin()) return next->value;
    const Key& key = next[-1];
    if (next == keys_.end() || key.ease == Ease::hold) return key.value;
    return key.value + (next->value - key.value) * bend(key.ease, (at - key.at) / (next->at - key.at));
}

} // namespace engine
