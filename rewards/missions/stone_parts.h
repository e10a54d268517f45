#pragma once

#include "engine/engine.h"

class VeskGameInfoCC;

// What a game looks like on a map. Each part has its middle at its position.
namespace stone
{

Sprite* createThumbnail(const VeskGameInfoCC* game); // a star for no game, or one without a picture
Sprite* createClearedMark();                         // lies over the thumbnail

// The light behind the game that is to be played now.
struct Rays {
    static Rays create();

    Sprite* glow;
    Sprite *clockwise, *counterclockwise; // its children
};

} // namespace stone
