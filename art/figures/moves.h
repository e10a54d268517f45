#pragma once

#include "art/figures/figure.h"
#include "art/figures/words.h"

namespace art
{

// Adds what a recipe line wants of a part: the move's name, its numbers, "x3" for several times, "0.5-1.2" for the
// seconds that it takes, "late=25" to begin a steady move in its midst (percent).
void addMove(Animation& animation, const Part& part, Words& words);

// "play wave x2 0-3": what a character does by itself, for the parts that carry its name here.
void addPlay(Animation& animation, const std::string& name, const Figure& character, Words& words);

// Makes the motions of the moves, which must not overlap.
void joinMoves(Animation& animation);

} // namespace art
