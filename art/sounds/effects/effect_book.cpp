/*
 * Turns rows of recipe text into effects. read walks through the rows and readRow sorts them into
 * folders, named sounds and files; readSounds and addSound build one score out of the sounds
 * joined by " + ". Named sounds stay in named_ from one read to the next, so a sound must be read
 * before a row that uses it. An effect's text also gathers the text of the named sounds in it, so
 * that a change to one of those shows in its users.
 */
#include "art/sounds/effects/effect_book.h"

#include <algorithm>
#include <stdexcept>

#include "art/sounds/effects/sound_words.h"
#include "art/sounds/recipes/words.h"
#include "art/workshop/recipe_mistake.h"

namespace art::sound
{

void EffectBook::read(const std::string& place, const std::string& text)
{
    // A folder holds only for the text that names it.
    folder_.clear();
    int line = 0;
    for (const std::string& row : splitAt(text, "\n")) {
        std::string here = place + ":" + std::to_string(++line);
        try {
            if (!row.empty() && row[0] != '#') readRow(here, row);
        } catch (const std::invalid_argument& mistake) {
            // The helpers throw without knowing where they are; here the row's place is added.
            throw RecipeMistake(here, mistake.what());
        }
    }
}

// Tells how many semitones a file lies above the first of its row. A number is multiplied: climb 2
// at step 4 gives 8. A scale starts again an octave higher when its notes run out: pentatonic at
// step 6 gives scale[1] + 12 = 14.
static double climbed(const std::string& climb, int steps)
{
    static const std::map<std::string, std::vector<int>> scales = {{"major", {0, 2, 4, 5, 7, 9, 11}},
                                                                   {"pentatonic", {0, 2, 4, 7, 9}}};
    auto scale = scales.find(climb);
    if (scale == scales.end()) return number(climb) * steps;
    int notes = static_cast<int>(scale->second.size());
    return scale->second[steps % notes] + 12 * (steps / notes);
}

void EffectBook::readRow(const std::string& place, const std::string& row)
{
    if (row.starts_with("in ")) {
        folder_ = trimmed(row.substr(3));
        if (!folder_.ends_with("/")) throw std::invalid_argument("a folder ends with /");
        return;
    }
    // The spaces matter: they tell this sign from the one in a setting such as step=0.08.
    size_t equals = row.find(" = ");
    if (equals == std::string::npos) throw std::invalid_argument("a row is: name = sounds");
    std::string name = trimmed(row.substr(0, equals));
    std::string climb = "0";
    Effect effect = readSounds(row.substr(equals + 3), climb);
    effect.place = place;
    if (!name.ends_with(".mp3")) {
        // addSound looks among the named sounds first, so such a name would hide the instrument.
        if (findInstrument(name)) throw std::invalid_argument(name + " is an instrument");
        if (!named_.try_emplace(name, effect).second) throw std::invalid_argument(name + " is there already");
        return;
    }
    int number = 0;
    for (const std::string& file : spellOut(name)) {
        Effect& one = effects_.emplace_back(effect);
        one.file = folder_ + file;
        // Files of one row share their recipe; the number makes their texts differ.
        one.text += '\n' + std::to_string(number);
        // Counts from 0, so the first file keeps the written pitch.
        transpose(one.score.notes, climbed(climb, number++));
    }
}

Effect EffectBook::readSounds(const std::string& text, std::string& climb) const
{
    Effect effect;
    effect.text = text;
    for (const std::string& sound : splitAt(text, " + ")) addSound(effect, sound, climb);
    return effect;
}

void EffectBook::addSound(Effect& effect, const std::string& text, std::string& climb) const
{
    SoundWords words(text);
    Score score;
    if (auto named = named_.find(words.name()); named != named_.end()) {
        if (words.hasNotes()) throw std::invalid_argument(words.name() + " has notes of its own");
        effect.text += '\n' + named->second.text;
        effect.softer = std::max(effect.softer, named->second.softer);
        score = named->second.score;
    } else if (const Instrument* instrument = findInstrument(words.name())) {
        score.notes = words.play(*instrument);
        // An instrument has no room of its own and keeps the one set so far, while a named sound
        // brings its own.
        score.room = effect.score.room;
    } else {
        throw std::invalid_argument("there is no sound \"" + words.name() + "\"; the instruments are " +
                                    instrumentNames());
    }
    transpose(score.notes, words.take("up", 0));
    double at = words.take("at", 0), level = gain(words.take("level", 0));
    // Shifts and scales this sound alone; notes added earlier stay as they are.
    for (Note& note : score.notes) {
        note.at += at;
        note.level *= level;
        effect.score.notes.push_back(note);
    }
    // A setting written here wins. Without one, the largest softness and the longest loop of the
    // sounds so far remain.
    effect.softer = words.take("soft", effect.softer);
    effect.score.room = words.take("room", score.room);
    effect.score.loop = words.take("loop", std::max(score.loop, effect.score.loop));
    climb = words.takeText("climb", climb);
    // Must come after all the takes. With a named sound, step is left over and refused, since only
    // play takes it.
    words.expectNothingElse();
}

} // namespace art::sound
