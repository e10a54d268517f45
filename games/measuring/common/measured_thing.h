#pragma once

#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// How something is drawn to any length.
struct ThingLook {
    enum Drawing {
        stretched, // at its centre
        scaled,    // as a whole; it lies in its picture, and is turned to stand
        round,     // the same, never turned
        flexible,  // two ends and a stretched middle
        tiled      // two ends and a repeated middle
    };

    Drawing drawing = stretched;
    std::string picture;                  // without ".png"; of three pieces what is before "_flexible"
    float startMargin = 0, endMargin = 0; // of the picture, beyond the length; the start is left or below
    float thickness = 0;                  // 0: the picture's
};

// As large as the length and the margins.
Node* createThing(const ThingLook& look, float length, bool horizontal);

// Marks where a length begins or ends. It lies flat.
NineSlice* createEndLine();
NineSlice* createEndLine(float length);

} // namespace HalvoGameCommon
