#pragma once

#include <random>
#include <string>

#include "art/sounds/music/tune.h"
#include "art/sounds/synth/score.h"

namespace art::sound
{

// Plays a tune: gives each player's notes their time, pitch and weight.
class Band
{
public:
    explicit Band(const Tune& tune);
    const Score& score() const { return score_; }

private:
    void playBar(const Player& player, size_t number);
    void strike(const Player& player, const std::string& notes, double beat);
    void hold(double beats);
    double pitch(const Player& player, const std::string& note, double beat, bool together) const;

    struct Harmony {
        const Chord& chord;
        double end; // the beat at which the next one begins
    };
    Harmony harmonyAt(double beat) const;

    const Tune& tune_;
    double beat_; // seconds
    Score score_;

    // What a "." goes on with.
    size_t held_ = 0;        // so many of the last notes
    std::string chordNotes_; // they were counted from a chord,
    double chordEnd_ = 0;    // which ends at this beat
    std::minstd_rand chance_{1};
};

Clip playMusic(const Score& score);

} // namespace art::sound
