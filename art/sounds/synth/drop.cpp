/*
 * Plays a sine with two optional overtones whose level shrinks by a fixed factor per sample, while
 * three movements multiply its pitch: the leap, the spring and the slide to the tone's end pitch.
 */
#include "art/sounds/synth/drop.h"

#include <cmath>
#include <numbers>

namespace art::sound
{

Signal Drop::sound(const Tone& tone) const
{
    double ring = tone.length > 0 ? tone.length : manner_.ring;
    Signal played(samples(ring));
    // The n-th root of 0.001 for n samples, so the level ends 60 dB down.
    double phase = 0, level = 1, fade = std::pow(0.001, 1.0 / played.size());
    double slide = std::pow(tone.toHertz / tone.hertz, 1.0 / played.size()), hertz = tone.hertz;
    for (size_t i = 0; i < played.size(); ++i) {
        double seconds = double(i) / kRate;
        // The exponent runs from 1 towards 0: with from at 0.5 the factor starts at 0.5 and is
        // about 0.97 after leap seconds.
        double leap = std::pow(manner_.from, std::exp(-3 * seconds / manner_.leap));
        double spring = manner_.wobble * std::exp(-4 * seconds / ring) * std::sin(2 * std::numbers::pi * 11 * seconds);
        phase += 2 * std::numbers::pi * hertz * leap * std::pow(2, spring / 12) / kRate;
        played[i] = static_cast<float>(
            level * (std::sin(phase) + manner_.edge * (std::sin(2 * phase) + 0.5 * std::sin(3 * phase))));
        level *= fade;
        hertz *= slide;
    }
    fadeIn(played, 0.003);
    fadeOut(played, 0.01);
    return played;
}

} // namespace art::sound
