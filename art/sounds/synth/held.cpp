/*
 * Holds a tone by reading one stored wave round and round. oneWave adds the harmonics up once per
 * tone, and sound then reads the result for each player at a slightly different pitch, with
 * vibrato moving the speed. Breath noise goes on top before the fades, so it swells and dies with
 * the tone.
 */
#include "art/sounds/synth/held.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "art/sounds/synth/band_filter.h"

namespace art::sound
{

constexpr double kHighest = 8000; // hertz
constexpr size_t kWaveLength = 2048;
constexpr double kUsualLength = 0.3; // seconds

Signal Held::oneWave(double highestHertz) const
{
    // One sample more than the wave has, where the next round begins, so that reading between two
    // samples needs no wrapping.
    Signal wave(kWaveLength + 1);
    // At 3000 Hz the harmonics at 3000 and 6000 stay, and the one at 9000 is left out.
    for (size_t n = 0; n < manner_.harmonics.size() && (n + 1) * highestHertz < kHighest; ++n)
        for (size_t i = 0; i <= kWaveLength; ++i)
            wave[i] +=
                static_cast<float>(manner_.harmonics[n] * std::sin(2 * std::numbers::pi * (n + 1) * i / kWaveLength));
    return wave;
}

double Held::vibrato(double seconds) const
{
    double semitones = manner_.vibrato * std::min(1.0, seconds / 0.5) * std::sin(2 * std::numbers::pi * 5 * seconds);
    // A straight line close to 2^(semitones / 12) for small swings: 0.0578 is about ln 2 / 12.
    return 1 + semitones * 0.0578;
}

Signal Held::sound(const Tone& tone) const
{
    Signal played(samples((tone.length > 0 ? tone.length : kUsualLength) + manner_.release));
    Signal wave = oneWave(std::max(tone.hertz, tone.toHertz));
    std::minstd_rand random(tone.seed);
    std::uniform_real_distribution<double> chance(0, 1);
    double slide = std::pow(tone.toHertz / tone.hertz, 1.0 / played.size());

    for (int player = 0; player < manner_.players; ++player) {
        // Neighbours are 0.07 semitones apart around the true pitch: three players get -0.07, 0
        // and 0.07.
        double offKey = std::pow(2, 0.07 * (player - (manner_.players - 1) / 2.0) / 12);
        double phase = manner_.players > 1 ? chance(random) : 0;
        double hertz = tone.hertz * offKey;
        for (size_t i = 0; i < played.size(); ++i) {
            double place = phase * kWaveLength;
            auto left = static_cast<size_t>(place);
            double share = place - left;
            played[i] += static_cast<float>((wave[left] * (1 - share) + wave[left + 1] * share) / manner_.players);
            phase += hertz * (manner_.vibrato > 0 ? vibrato(double(i) / kRate) : 1) / kRate;
            // A phase below 1 keeps left + 1 inside the wave.
            if (phase >= 1) phase -= 1;
            hertz *= slide;
        }
    }
    if (manner_.breath > 0) {
        BandFilter air;
        air.tune(std::min(tone.hertz * 2, 6000.0), 1);
        for (float& sample : played) sample += static_cast<float>(manner_.breath * air.pass(2 * chance(random) - 1));
    }
    fadeIn(played, manner_.attack);
    fadeOut(played, manner_.release);
    return played;
}

} // namespace art::sound
