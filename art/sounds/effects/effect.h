#pragma once

#include <string>

#include "art/sounds/synth/score.h"

namespace art::sound
{

// One effect as its recipe tells.
struct Effect {
    std::string place; // of the recipe: file and line
    std::string file;  // in the bundle
    std::string text;  // all of the recipe
    Score score;
    double softer = 0; // decibels below the usual loudness
};

Clip play(const Effect& effect);

} // namespace art::sound
