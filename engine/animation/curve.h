#pragma once

#include <cstdint>
#include <string>
#include <vector>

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
bool findEase(const std::string& name, Ease& ease);
float bend(Ease ease, float progress);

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
