#pragma once

#include <cstddef>
#include <vector>

namespace art::sound
{

constexpr int kRate = 48000; // samples a second, everywhere

using Signal = std::vector<float>; // one channel
using Clip = std::vector<Signal>;  // one or two channels of equal length

size_t samples(double seconds);
double gain(double decibels);

// Adds a sound to another one, which grows as needed.
void mix(Signal& into, const Signal& sound, double at, double level);

// From and to silence, without a click.
void fadeIn(Signal& sound, double seconds);
void fadeOut(Signal& sound, double seconds);

} // namespace art::sound
