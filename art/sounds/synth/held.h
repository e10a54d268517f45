#pragma once

#include <vector>

#include "art/sounds/synth/instrument.h"

namespace art::sound
{

// Something blown, bowed or sung: it sounds as long as it is held.
class Held : public Instrument
{
public:
    struct Manner {
        std::vector<double> harmonics; // levels, the keynote first
        double attack = 0.05, release = 0.15;
        double vibrato = 0; // semitones up and down, growing in
        double breath = 0;  // air beside the tone
        int players = 1;    // more are slightly out of tune with each other
    };

    explicit Held(Manner manner) : manner_(std::move(manner)) {}

private:
    Signal sound(const Tone& tone) const override;
    Signal oneWave(double highestHertz) const;
    double vibrato(double seconds) const; // a factor for the pitch
    Manner manner_;
};

} // namespace art::sound
