#pragma once

#include "art/sounds/synth/instrument.h"

namespace art::sound
{

// Air, paper, sand, water: noise around a pitch.
class Noise : public Instrument
{
public:
    struct Manner {
        double sharpness = 1; // higher is closer to a whistle
        double peak = 0.5;    // the part of its length at which it is loudest
        double grains = 0;    // a second; 0 is smooth like wind
        double length = 0.3;  // seconds, unless the recipe tells
    };

    explicit Noise(Manner manner) : manner_(manner) {}

private:
    Signal sound(const Tone& tone) const override;
    Manner manner_;
};

} // namespace art::sound
