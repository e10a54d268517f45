/*
 * Rings each partial through its own resonator and adds them up, then lays a short burst of
 * softened noise over the start for the mallet. The tone's pitch sets how long it rings, and a
 * given length can only cut that short.
 */
#include "art/sounds/synth/struck.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

namespace art::sound
{

constexpr double kHighestPartial = 9000; // hertz; above it a partial only hisses
constexpr double kLetGo = 0.08;          // seconds

Signal Struck::sound(const Tone& tone) const
{
    // 110 Hz rings sqrt(440 / 110) = 2 times as long as 440 Hz.
    double slower = std::sqrt(440 / tone.hertz); // low bars ring longer
    double longest = 0;
    for (const Partial& partial : partials_) longest = std::max(longest, partial.ring * slower);
    double length = tone.length > 0 ? std::min(tone.length + kLetGo, longest) : longest;
    Signal played(samples(length));

    for (const Partial& partial : partials_) {
        double hertz = tone.hertz * partial.ratio;
        if (hertz > kHighestPartial) continue;
        // A ringing resonator: each sample follows from the two before it.
        double radius = std::pow(0.001, 1 / (partial.ring * slower * kRate));
        double step = 2 * std::numbers::pi * hertz / kRate;
        double first = 2 * radius * std::cos(step), second = -radius * radius;
        // Starts the resonator as though it were already swinging, so the first sample is level *
        // radius * sin(step) and the wave sets out from zero without a jump.
        double last = 0, before = -partial.level * std::sin(step) / radius;
        for (float& sample : played) {
            double now = first * last + second * before;
            before = last;
            last = now;
            sample += static_cast<float>(now);
        }
    }

    std::minstd_rand random(tone.seed);
    std::uniform_real_distribution<double> noise(-1, 1);
    double knock = knock_, smooth = 0;
    // The knock lasts 20 milliseconds, or as long as the sound if that is shorter.
    for (size_t i = 0; i < std::min(played.size(), samples(0.02)); ++i) {
        smooth += 0.15 * (noise(random) - smooth);
        played[i] += static_cast<float>(knock * smooth);
        knock *= 0.995;
    }
    fadeIn(played, attack_);
    fadeOut(played, kLetGo);
    return played;
}

} // namespace art::sound
