#pragma once

#include "engine/engine.h"

// The time that is left: in a box at the top left, and as a band round the play area that darkens clockwise.
class TimedPracticeClock : public Node
{
public:
    static TimedPracticeClock* create(Size area) { return make<TimedPracticeClock>(area); }
    using Node::init;
    bool init(Size area);

    void show(float elapsed, float limit);

private:
    void drawPieMask(float share);

    Ref<DrawNode> bandMask_;
    Label* digits_ = nullptr;
};
