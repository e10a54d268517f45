#pragma once

#include "gamekit/figures/editor_figure.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

class Box;

// A place for one box. An empty one on a plate shows that it waits.
class Slot : public EditorFigure
{
public:
    static Slot* create() { return make<Slot>(); }
    using EditorFigure::init;
    bool init() override;

    void hold(Box* box); // which leaves its old slot
    Box* getBox() const { return box_; }
    void showWaiting(bool waits);
    Rect getArea() const; // in its parent

    bool isInTray = false;
    size_t place = 0;       // on the plates
    bool takesSign = false; // there; else a number

private:
    Box* box_ = nullptr;
};

} // namespace HalvoGameCommon::RazozaridIvuvevuve
