#pragma once

#include "games/shapes/falling_shapes/shape_look.h"
#include "ui/buttons/vesk_control.h"

namespace HalvoGameCommon::FallingShapes
{

// A block on the board. Its position is its top left corner.
class FallingShapes : public VeskControl
{
public:
    static FallingShapes* create(const ShapeLook& look, float scale);
    using VeskControl::init;
    bool init(const ShapeLook& look, float scale);

    const ShapeLook& getLook() const { return look_; }
    void wiggle();
    void fadeout(std::function<void()> gone);

    bool isBusy = false; // fading or falling in: taps don't count

private:
    ShapeLook look_;
    Node* container_ = nullptr;
};

} // namespace HalvoGameCommon::FallingShapes
