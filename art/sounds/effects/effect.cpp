#include "art/sounds/effects/effect.h"

#include <cmath>

#include "art/sounds/core/loudness.h"

namespace art::sound
{

constexpr double kLoudness = -21;    // LUFS of the loudest part: a voice stands well above it
constexpr double kInaudible = 0.002; // of the highest peak

static void cutSilence(Signal& sound, double peak)
{
    while (!sound.empty() && std::abs(sound.back()) < peak * kInaudible) sound.pop_back();
}

Clip play(const Effect& effect)
{
    Clip clip = perform(effect.score, 1);
    if (effect.score.loop == 0) {
        cutSilence(clip[0], highestPeak(clip));
        fadeIn(clip[0], 0.002);
        fadeOut(clip[0], 0.03);
    }
    makeAsLoudAs(clip, kLoudness - effect.softer, loudestPart(clip));
    return clip;
}

} // namespace art::sound
