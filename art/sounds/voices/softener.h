#pragma once

#include "art/sounds/core/signal.h"

namespace art::sound
{

// Brings speech to the rate of all sounds, without the sharp hiss of its highest part.
Signal soften(const Signal& speech, int rate);

// Makes all that lies above the vowels' ground softer (a treble below 1) or clearer (above 1).
void balance(Signal& speech, double treble);

// Makes the keynote softer. A small speaker hardly plays it.
void lowerBass(Signal& speech, double decibels);

} // namespace art::sound
