/*
 * Turns seconds and decibels into sample counts and factors, and mixes and fades signals with
 * them.
 */
#include "art/sounds/core/signal.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace art::sound
{

size_t samples(double seconds)
{
    // A negative time counts as 0, because size_t cannot hold it.
    return static_cast<size_t>(std::lround(std::max(0.0, seconds) * kRate));
}

double gain(double decibels)
{
    // 20 dB is a factor of 10, -6 dB about 0.5.
    return std::pow(10, decibels / 20);
}

void mix(Signal& into, const Signal& sound, double at, double level)
{
    size_t start = samples(at);
    if (into.size() < start + sound.size()) into.resize(start + sound.size());
    for (size_t i = 0; i < sound.size(); ++i) into[start + i] += static_cast<float>(sound[i] * level);
}

static float rising(size_t i, size_t length)
{
    // Half a cosine wave: 0 at i = 0, 0.5 halfway, just short of 1 at the last step.
    return static_cast<float>(0.5 - 0.5 * std::cos(std::numbers::pi * i / length));
}

void fadeIn(Signal& sound, double seconds)
{
    size_t length = std::min(samples(seconds), sound.size());
    for (size_t i = 0; i < length; ++i) sound[i] *= rising(i, length);
}

void fadeOut(Signal& sound, double seconds)
{
    size_t length = std::min(samples(seconds), sound.size());
    // Counts from the back, so that the very last sample becomes 0.
    for (size_t i = 0; i < length; ++i) sound[sound.size() - 1 - i] *= rising(i, length);
}

} // namespace art::sound
