/*
 * Sings a note from a falling saw wave, with noise added, through three band filters side by side.
 * Their pitches glide as the mouth opens while the pitch of the note bends. The noise comes from
 * the tone's seed, so a tone sounds the same again.
 */
#include "art/sounds/synth/creature.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

#include "art/sounds/synth/band_filter.h"

namespace art::sound
{

Signal Creature::sound(const Tone& tone) const
{
    Signal played(samples(tone.length > 0 ? tone.length : manner_.length));
    std::minstd_rand random(tone.seed);
    std::uniform_real_distribution<double> noise(-1, 1);
    std::array<BandFilter, 3> mouth;
    const std::array<double, 3> levels = {1, 0.8, 0.5};
    double phase = 0;
    for (size_t i = 0; i < played.size(); ++i) {
        double place = double(i) / played.size(), seconds = double(i) / kRate;
        double shake = manner_.tremble * std::sin(2 * std::numbers::pi * 9 * seconds);
        // In semitones: it starts rise below the note, closes in quickly, and sinks by half a
        // semitone over the last quarter.
        double bend = -manner_.rise * std::exp(-6 * place) - 2 * std::max(0.0, place - 0.75) + shake;
        phase += tone.hertz * std::pow(tone.toHertz / tone.hertz, place) * std::pow(2, bend / 12) / kRate;
        phase -= std::floor(phase);
        double buzz = 1 - 2 * phase + manner_.rough * noise(random); // the throat snaps shut once a round
        // The mouth is fully open at 1 / 1.3, about 77% of the note, and stays so.
        double open = std::sin(std::numbers::pi * std::min(1.0, place * 1.3) / 2), voice = 0;
        for (size_t n = 0; n < mouth.size(); ++n) {
            mouth[n].tune(manner_.from[n] + (manner_.to[n] - manner_.from[n]) * open, 6);
            voice += levels[n] * mouth[n].pass(buzz);
        }
        played[i] = static_cast<float>(2 * voice * (1 - 0.4 * std::abs(shake)));
    }
    fadeIn(played, 0.04);
    fadeOut(played, 0.12);
    return played;
}

} // namespace art::sound
