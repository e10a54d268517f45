#pragma once

#include "gamekit/dragging/draggable.h"
#include "games/measuring/ruler_measure/ruler_measure_problems.h"

namespace HalvoGameCommon::RulerMeasure
{

// Its zero is on its left or lower edge. One that can be moved hangs by its top left corner, and
// glides back when it is left too far outside the window.
class Ruler : public Draggable
{
public:
    static Ruler* create(const ProblemStruct& problem, Rect window) { return make<Ruler>(problem, window); }
    using Draggable::init;
    bool init(const ProblemStruct& problem, Rect window); // as its parent sees the window

    std::function<void()> onTouched;
    void showHowToDrag(); // until it is touched

private:
    void glideBack();

    Rect window_;
    bool horizontal_ = true;
    Node* hand_ = nullptr;
};

} // namespace HalvoGameCommon::RulerMeasure
