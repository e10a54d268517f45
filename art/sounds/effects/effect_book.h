#pragma once

#include <map>
#include <string>
#include <vector>

#include "art/sounds/effects/effect.h"

namespace art::sound
{

// Reads the recipes of effects, a row each:
//
//   in Sounds/                                    the folder of the files below
//   yes          = marimba C5 E5 G5 step=0.08     a sound for other rows, without a file
//   right.mp3    = yes + bell C7 at=0.2 level=-6  a file: sounds played together
//   up{1..5}.mp3 = pop C5 climb=2                 five files, each two semitones higher
//
// Notes: C4 is middle C, F#4, Bb4; - a pause; C5>G5 a slide; C5&E5 both at once.
// Settings of a sound: at (seconds), step (from note to note), long (each note), level (decibels), up (semitones),
// times (plays its notes again). Settings of the row: soft (decibels), room (0 to 1), loop (seconds), climb
// (semitones from file to file, or the scale that they climb: major, pentatonic).
class EffectBook
{
public:
    void read(const std::string& place, const std::string& text);
    const std::vector<Effect>& effects() const { return effects_; }

private:
    void readRow(const std::string& place, const std::string& row);
    Effect readSounds(const std::string& text, std::string& climb) const;
    void addSound(Effect& effect, const std::string& text, std::string& climb) const;

    std::string folder_;
    std::map<std::string, Effect> named_;
    std::vector<Effect> effects_;
};

} // namespace art::sound
