/*
 * Brings instruments to a common loudness: the first play, once for all threads, measures a
 * default tone and keeps the gain.
 */
#include "art/sounds/synth/instrument.h"

#include "art/sounds/core/loudness.h"

namespace art::sound
{

constexpr double kLoudness = -12; // LUFS

Signal Instrument::play(const Tone& tone) const
{
    std::call_once(balanced_, [this] { level_ = gain(kLoudness - loudestPart({sound(Tone{})})); });
    Signal played = sound(tone);
    for (float& sample : played) sample *= static_cast<float>(level_);
    return played;
}

} // namespace art::sound
