/*
 * Mixes the notes into one signal per channel, then adds the echo. A loop is folded to its length
 * before that, while a single sound is lengthened to leave space for the tail.
 */
#include "art/sounds/synth/score.h"

#include <algorithm>

#include "art/sounds/core/room.h"

namespace art::sound
{

constexpr double kEchoTail = 0.7; // seconds

// Adds what lies past length onto the start, round after round if need be, and pads a shorter
// sound with silence.
static void wrap(Signal& sound, size_t length)
{
    for (size_t i = length; i < sound.size(); ++i) sound[i % length] += sound[i];
    sound.resize(length);
}

Clip perform(const Score& score, size_t channels)
{
    Clip clip(channels);
    for (const Note& note : score.notes) {
        Signal sound = note.instrument->play(note.tone);
        for (size_t side = 0; side < channels; ++side) {
            // With side at 1 the left gets 1 - 0.7 = 0.3 and the right 1.
            double share = channels == 1 ? 1 : 1 - 0.7 * std::max(0.0, side == 0 ? note.side : -note.side);
            mix(clip[side], sound, note.at, note.level * share);
        }
    }
    for (size_t side = 0; side < channels; ++side) {
        Signal& sound = clip[side];
        Room room(score.room, side);
        if (score.loop > 0) {
            wrap(sound, samples(score.loop));
            // A copy, since fill works in place and sound itself must enter the room without echo.
            Signal earlier = sound;
            room.fill(earlier); // the round before, for its echo
        } else if (score.room > 0) {
            sound.resize(sound.size() + samples(kEchoTail));
        }
        room.fill(sound);
    }
    return clip;
}

} // namespace art::sound
