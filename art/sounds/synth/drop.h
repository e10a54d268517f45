#pragma once

#include "art/sounds/synth/instrument.h"

namespace art::sound
{

// Pops, bubbles, water drops, drums and springs: a round tone whose pitch leaps at once to where it belongs.
class Drop : public Instrument
{
public:
    struct Manner {
        double from = 0.5;  // where the pitch leaps from, as a part of the tone's own
        double leap = 0.03; // seconds that the leap takes
        double ring = 0.15; // seconds until it has faded by 60 dB
        double wobble = 0;  // semitones: the spring in it
        double edge = 0;    // overtones
    };

    explicit Drop(Manner manner) : manner_(manner) {}

private:
    Signal sound(const Tone& tone) const override;
    Manner manner_;
};

} // namespace art::sound
