#pragma once

#include "engine/base/geometry.h"

namespace engine
{

// How the contents of a scroll view move by themselves: to a place in a given
// time, or coasting until they have lost their speed.
class ScrollMotion
{
public:
    static ScrollMotion glide(Vec2 from, Vec2 to, float seconds, bool attenuated);
    static ScrollMotion coast(Vec2 velocity);

    // The place after so much time. `beyond`: past an end, where coasting soon stops.
    Vec2 step(float seconds, Vec2 at, bool beyond);
    bool isThrough() const { return through_; }
    bool isCoasting() const { return coasting_; }

private:
    Vec2 from_, to_, velocity_;
    float duration_ = 0, elapsed_ = 0;
    bool coasting_ = false, attenuated_ = false, through_ = false;
};

} // namespace engine
