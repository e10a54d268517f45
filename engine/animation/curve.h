#pragma once

#include <vector>

#include "engine/animation/ease.h"

namespace engine
{

// A number that changes along a line of keys, in seconds or in frames.
class Curve
{
public:
    struct Key {
        float at = 0, value = 0;
        Ease ease = Ease::line;
    };

    Curve() = default;
    explicit Curve(std::vector<Key> keys) : keys_(std::move(keys)) {} // in order, at least one

    float sample(float at) const;
    const std::vector<Key>& getKeys() const { return keys_; }

private:
    std::vector<Key> keys_;
};

} // namespace engine
