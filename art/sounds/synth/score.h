#pragma once

#include <vector>

#include "art/sounds/synth/instrument.h"

namespace art::sound
{

struct Note {
    double at = 0; // seconds
    const Instrument* instrument = nullptr;
    Tone tone;
    double level = 1;
    double side = 0; // -1 is left, 1 is right
};

// What is to be played, and where it sounds.
struct Score {
    std::vector<Note> notes;
    double room = 0.15; // the share of echo
    double loop = 0;    // seconds; what rings on at the end is heard at the start
};

Clip perform(const Score& score, size_t channels);

} // namespace art::sound
