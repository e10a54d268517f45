#pragma once

#include "art/sounds/core/signal.h"

namespace art::sound
{

// How loud people hear it, in LUFS: 0 is as loud as can be, -20 is usual.
double loudestPart(const Clip& clip); // of any fifth of a second
double averageLoudness(const Clip& clip);

float highestPeak(const Clip& clip);

// Brings it to a loudness; its peaks stay below the limit, if need be by making all of it softer.
void makeAsLoudAs(Clip& clip, double loudness, double measured);

} // namespace art::sound
