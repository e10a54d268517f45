/*
 * Turns a tune into a score, and a score into a clip of two channels. The constructor goes through
 * the players one by one and through all bars for each; playBar reads a bar's words, strike adds
 * notes and hold lengthens the latest ones. Held notes are found by counting back from the end of
 * the score, so nothing else may be added between strike and hold. Chance starts from a fixed
 * seed, so a tune gives the same score each time.
 */
#include "art/sounds/music/band.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>

#include "art/sounds/core/loudness.h"
#include "art/sounds/recipes/pitch.h"
#include "art/sounds/recipes/words.h"
#include "art/workshop/recipe_mistake.h"

namespace art::sound
{

constexpr double kBandLoudness = -32; // LUFS on average: well below effects and voices
constexpr double kRoom = 0.25;
constexpr double kUneven = 0.008; // seconds; nobody plays like a clock

// Keeps a reference to the tune, which must outlive the band.
Band::Band(const Tune& tune) : tune_(tune), beat_(60 / tune.tempo)
{
    score_.room = kRoom;
    // Eight bars of 4 beats at tempo 120 last 8 * 4 * 0.5 = 16 seconds.
    score_.loop = tune.chords.size() * tune.beats * beat_;
    for (const Player& player : tune.players) {
        // Otherwise a "." at the start would lengthen the last notes of the player before.
        held_ = 0;
        try {
            if (player.bars.empty()) throw std::invalid_argument("has nothing to play");
            for (size_t i = 0; i < tune.chords.size(); ++i) playBar(player, i);
        } catch (const std::invalid_argument& mistake) {
            throw RecipeMistake(player.place, mistake.what());
        }
    }
}

void Band::playBar(const Player& player, size_t number)
{
    // A player's bars repeat until the tune ends: two bars under eight are played four times.
    std::vector<std::string> notes = words(player.bars[number % player.bars.size()]);
    // The words share the bar evenly: 8 words in 4 beats get half a beat each.
    double step = double(tune_.beats) / notes.size();
    for (size_t i = 0; i < notes.size(); ++i) {
        double beat = double(number) * tune_.beats + i * step;
        if (notes[i] == "-")
            held_ = 0;
        else if (notes[i] != ".")
            strike(player, notes[i], beat);
        else if (held_ > 0 && !chordNotes_.empty() && beat >= chordEnd_)
            strike(player, std::string(chordNotes_), beat); // the same in the new chord
        hold(step);
    }
}

void Band::strike(const Player& player, const std::string& notes, double beat)
{
    std::uniform_real_distribution<double> chance(0, 1);
    std::vector<std::string> names = splitAt(notes, "&");
    double late = chance(chance_) * kUneven, weight = 0.85 + 0.15 * chance(chance_);
    // Notes on a whole beat are a little stronger.
    if (beat == static_cast<int>(beat)) weight *= 1.1;
    double ring = std::min(player.ring, (harmonyAt(beat).end - beat) * beat_); // never into the next chord
    for (const std::string& name : names) {
        double tone = hertz(pitch(player, name, beat, names.size() > 1));
        // The level is shared among the notes struck together, so a full chord does not drown a
        // single note.
        score_.notes.push_back({beat * beat_ + late,
                                player.instrument,
                                {tone, tone, ring, unsigned(score_.notes.size() + 1)},
                                gain(player.level) * weight / names.size(),
                                player.side});
    }
    // Notes with a ring have their length already. The others start at 0 and grow with each hold,
    // the first right after the strike.
    held_ = player.ring > 0 ? 0 : names.size();
    chordNotes_ = std::isdigit(static_cast<unsigned char>(notes[0])) ? notes : "";
    chordEnd_ = harmonyAt(beat).end;
}

void Band::hold(double beats)
{
    for (auto note = score_.notes.end() - static_cast<long>(held_); note != score_.notes.end(); ++note)
        note->tone.length += beats * beat_;
}

double Band::pitch(const Player& player, const std::string& note, double beat, bool together) const
{
    // A digit first means a note counted from the chord; otherwise it is a fixed pitch such as
    // F#4.
    if (!std::isdigit(static_cast<unsigned char>(note[0]))) {
        auto pitch = readPitch(note);
        if (!pitch) throw std::invalid_argument("\"" + note + "\" is not a note");
        return *pitch;
    }
    const Chord& chord = harmonyAt(beat).chord;
    int degree = static_cast<int>(number(note));
    return together ? chord.closeNote(degree, player.octave) : chord.note(degree, player.octave);
}

// Finds the chord at a beat; a bar's chords share it evenly. With 4 beats a bar and two chords,
// beat 6 is in bar 1, place (6 - 4) / 2 = 1, and that chord ends at 4 + 2 * 2 = 8.
Band::Harmony Band::harmonyAt(double beat) const
{
    size_t bar = static_cast<size_t>(beat) / tune_.beats;
    const std::vector<Chord>& chords = tune_.chords[bar];
    double first = double(bar) * tune_.beats, each = double(tune_.beats) / chords.size();
    // The limit keeps a rounding error at the bar's end from reaching past the last chord.
    size_t place = std::min(chords.size() - 1, static_cast<size_t>((beat - first) / each));
    return {chords[place], first + (place + 1) * each};
}

Clip playMusic(const Score& score)
{
    Clip clip = perform(score, 2);
    // Music is measured over its whole length, so one loud moment does not set the level.
    makeAsLoudAs(clip, kBandLoudness, averageLoudness(clip));
    return clip;
}

} // namespace art::sound
