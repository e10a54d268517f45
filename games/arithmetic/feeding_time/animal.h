#pragma once

#include "gamekit/figures/editor_figure.h"
#include "games/arithmetic/feeding_time/comparisons.h"

namespace HalvoGameCommon::DizedaVezod
{

// One of three hungry creatures of the pond, with the sounds of all that it does.
class Animal : public EditorFigure
{
public:
    static constexpr float kUnderWater = 0.5f; // seconds into a dive

    static Animal* create(); // it comes up at once

    void idle();
    void shakeHead();
    void holdStill();
    void lookAt(Sign sign); // the greater side
    void dive();
    void snapAt(Sign sign);
    void gape();
    void chew();

    Vec2 getMouth() const; // in the world
};

} // namespace HalvoGameCommon::DizedaVezod
