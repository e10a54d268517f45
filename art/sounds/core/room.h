#pragma once

#include <array>

#include "art/sounds/core/signal.h"

namespace art::sound
{

// A small, soft room: adds its echo to what passes, and remembers what is still ringing.
class Room
{
public:
    Room(double share, size_t side); // each side has walls of its own
    void fill(Signal& sound);

private:
    struct Wall {
        Signal air;
        size_t place = 0;
        float dull = 0;
    };
    float reflect(Wall& wall, float sample) const;
    static float scatter(Wall& wall, float sample);

    float share_;
    std::array<Wall, 6> walls_;
    std::array<Wall, 2> corners_;
};

} // namespace art::sound
