/*
 * Splits the description of one sound into a name, notes and settings, and turns the notes into
 * timed tones. Settings are removed as they are taken, so a caller takes all it knows and then
 * calls expectNothingElse to catch misspelt ones. transpose works on finished notes, whatever made
 * them.
 */
#include "art/sounds/effects/sound_words.h"

#include <cmath>
#include <stdexcept>

#include "art/sounds/recipes/pitch.h"
#include "art/sounds/recipes/words.h"

namespace art::sound
{

SoundWords::SoundWords(const std::string& text)
{
    for (const std::string& word : words(text)) {
        size_t equals = word.find('=');
        // The first word is the name; later ones are settings if they hold "=", else notes.
        if (name_.empty())
            name_ = word;
        else if (equals == std::string::npos)
            notes_.push_back(word);
        else if (!settings_.emplace(word.substr(0, equals), word.substr(equals + 1)).second)
            throw std::invalid_argument(word.substr(0, equals) + " is there twice");
    }
    if (name_.empty()) throw std::invalid_argument("a sound is missing");
}

static double readHertz(const std::string& name)
{
    auto pitch = readPitch(name);
    if (!pitch) throw std::invalid_argument("\"" + name + "\" is not a note");
    return hertz(*pitch);
}

// Lays the notes out one step apart. With step 0.1, "C5&E5 - G5" puts C5 and E5 at 0 and G5 at
// 0.2, since a pause takes its step too.
std::vector<Note> SoundWords::play(const Instrument& instrument)
{
    if (notes_.empty()) throw std::invalid_argument(name_ + " needs a note");
    double step = take("step", 0.1), length = take("long", 0), times = take("times", 1), at = 0;
    std::vector<Note> played;
    for (int round = 0; round < times; ++round)
        for (const std::string& chord : notes_) {
            for (const std::string& name : splitAt(chord, "&")) {
                if (name == "-") continue;
                std::vector<std::string> ends = splitAt(name, ">");
                // Without ">" there is a single part, so front and back are the same and the pitch
                // stays level.
                Tone tone{readHertz(ends.front()), readHertz(ends.back()), length, unsigned(played.size() + 1)};
                played.push_back({at, &instrument, tone, 1, 0});
            }
            at += step;
        }
    return played;
}

double SoundWords::take(const std::string& setting, double otherwise)
{
    std::string text = takeText(setting, "");
    // An empty value, as in "step=", counts as not given.
    return text.empty() ? otherwise : number(text);
}

std::string SoundWords::takeText(const std::string& setting, const std::string& otherwise)
{
    // extract takes the setting out of the map, so what remains was never asked for.
    auto found = settings_.extract(setting);
    return found.empty() ? otherwise : found.mapped();
}

void SoundWords::expectNothingElse() const
{
    if (!settings_.empty())
        throw std::invalid_argument("there is no setting \"" + settings_.begin()->first + "\" here");
}

void transpose(std::vector<Note>& notes, double semitones)
{
    // Without a move, notes outside the key stay as written.
    if (semitones == 0) return;
    auto move = [&](double& pitch) {
        // Counts semitones from middle C, rounded to a whole one. C5 E5 G5 up by 4 are 16, 20 and
        // 23; 20 is G#, foreign to the key, and becomes 19, so E G B sounds.
        long moved = std::lround(12 * std::log2(pitch / hertz(0)) + semitones);
        constexpr bool kForeign[12] = {false, true, false, true, false, false, true, false, true, false, true, false};
        // The second % 12 keeps the index in range below middle C: -1 becomes 11.
        pitch = hertz(double(moved - kForeign[(moved % 12 + 12) % 12]));
    };
    for (Note& note : notes) {
        move(note.tone.hertz);
        move(note.tone.toHertz);
    }
}

} // namespace art::sound
