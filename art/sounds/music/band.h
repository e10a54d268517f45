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
    const Score& score() const { return _score; }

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

    const Tune& _tune;
    double _beat; // seconds
    Score _score;

    // What a "." goes on with.
    size_t _held = 0;        // so many of the last notes
    std::string _chordNotes; // they were counted from a chord,
    double _chordEnd = 0;    // which ends at this beat
    std::minstd_rand _chance{1};
};

Clip playMusic(const Score& score);

} // namespace art::sound
