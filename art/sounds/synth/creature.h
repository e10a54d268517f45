#pragma once

#include <array>

#include "art/sounds/synth/instrument.h"

namespace art::sound
{

// An animal that sings a note: a buzzing throat behind a mouth that opens and closes.
class Creature : public Instrument
{
public:
    using Mouth = std::array<double, 3>; // the pitches that it lets through, in hertz

    struct Manner {
        Mouth from, to;
        double rise = 0;    // semitones that the voice climbs into the note
        double tremble = 0; // how much the voice shakes, as a sheep's does
        double rough = 0;   // breath in the voice
        double length = 0.5;
    };

    explicit Creature(Manner manner) : manner_(manner) {}

private:
    Signal sound(const Tone& tone) const override;
    Manner manner_;
};

} // namespace art::sound
