#pragma once

#include <map>
#include <string>
#include <vector>

#include "art/sounds/synth/score.h"

namespace art::sound
{

// The words that describe one sound: "marimba C5 E5 step=0.1".
class SoundWords
{
public:
    explicit SoundWords(const std::string& text);

    const std::string& name() const { return name_; }
    bool hasNotes() const { return !notes_.empty(); }
    std::vector<Note> play(const Instrument& instrument);
    double take(const std::string& setting, double otherwise);
    std::string takeText(const std::string& setting, const std::string& otherwise);
    void expectNothingElse() const; // throws when a setting was never taken

private:
    std::string name_;
    std::vector<std::string> notes_;
    std::map<std::string, std::string> settings_;
};

// Within the key of C: a note that would leave it becomes the one below, and a chord up by 4 is E minor.
void transpose(std::vector<Note>& notes, double semitones);

} // namespace art::sound
