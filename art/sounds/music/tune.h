#pragma once

#include <string>
#include <vector>

#include "art/sounds/music/chord.h"
#include "art/sounds/synth/instrument.h"

namespace art::sound
{

struct Player {
    const Instrument* instrument = nullptr;
    int octave = 4;
    double level = 0; // decibels
    double side = 0;  // -1 is left, 1 is right
    double ring = 0;  // seconds that each note lasts; 0 is until the next one
    std::vector<std::string> bars;
    std::string place;
};

// A piece of music that goes round and round, as its recipe tells:
//
//   file    music/home.mp3                    one or more
//   tempo   96                                beats a minute
//   beats   4                                 in a bar
//   chords  C | Am | F G | C                  a bar each; two chords share it
//   harp octave=3 level=-6 | 1 5 8 10 8 5     a player; after its last bar it begins anew
//   marimba | E5 . G5 . | - . A5 C6
//           | G5 . . .
//
// A bar is shared out evenly: a note (C4 is middle C), a number for a note of the chord, several at once (1&3&5),
// . to hold on and - to rest; "| - x8" is eight bars of rest. Settings of a player: octave, level, side, long.
struct Tune {
    std::vector<std::string> files;
    double tempo = 0;
    int beats = 4;
    std::vector<std::vector<Chord>> chords; // of each bar
    std::vector<Player> players;
};

Tune readTune(const std::string& place, const std::string& text);

} // namespace art::sound
