/*
 * Shapes random noise into a breath or a scrape: a band filter follows the sliding pitch, optional
 * grains move the level, and a curve rises to the peak and falls again. The curve starts at 0 and
 * ends near it, so no fades are needed.
 */
#include "art/sounds/synth/noise.h"

#include <cmath>
#include <random>

#include "art/sounds/synth/band_filter.h"

namespace art::sound
{

Signal Noise::sound(const Tone& tone) const
{
    Signal played(samples(tone.length > 0 ? tone.length : manner_.length));
    std::minstd_rand random(tone.seed);
    std::uniform_real_distribution<double> chance(0, 1);
    BandFilter filter, softener;
    softener.tune(1500, 0.3);
    double slide = std::pow(tone.toHertz / tone.hertz, 1.0 / played.size());
    double hertz = tone.hertz, grain = manner_.grains > 0 ? 0 : 1, level = grain;
    for (size_t i = 0; i < played.size(); ++i) {
        if (manner_.grains > 0) {
            // One chance per sample: 90 grains a second make it 90 / kRate.
            if (chance(random) < manner_.grains / kRate) grain = 0.3 + 0.7 * chance(random);
            grain *= 1 - 2 * manner_.grains / kRate;
            // Follows the grain slowly, so that its sudden start doesn't click.
            level += 0.01 * (grain - level);
        }
        double place = double(i) / played.size();
        double shape = place < manner_.peak ? place / manner_.peak : (1 - place) / (1 - manner_.peak);
        filter.tune(hertz, manner_.sharpness);
        double air = filter.pass(2 * chance(random) - 1);
        played[i] = static_cast<float>(3 * shape * shape * level * (air + softener.pass(air)));
        hertz *= slide;
    }
    return played;
}

} // namespace art::sound
