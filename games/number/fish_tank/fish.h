#pragma once

#include "gamekit/dragging/draggable.h"

namespace FishTank
{

class Tank;

// Swims to and fro in its tank while nothing else moves it.
class Fish : public HalvoGameCommon::Draggable
{
public:
    static constexpr int kKinds = 7;

    static Fish* create(int kind, Tank* tank) { return make<Fish>(kind, tank); }
    bool init(int kind, Tank* tank);
    void update(float seconds) override;

    Tank* getTank() const { return tank_; }
    bool isGliding() const { return getActionByTag(kGlide) != nullptr; }

    void lift();
    void dropInto(Tank* tank);
    void swimBack();
    void seekDepth(const std::vector<Fish*>& all); // away from the others in its tank, so that all can be counted
    void blowBubbles();

private:
    static constexpr int kGlide = 333;
    void glideTo(Vec2 position);
    void face(bool left);

    Tank* tank_ = nullptr;
    Node *body_ = nullptr, *bubbles_ = nullptr;
    Vec2 pickedAt_;
    float depth_ = 0; // where it drifts to: 0 at the foot of the water, 1 at its top
    bool facesLeft_ = true;
    float speed_ = 0, untilNewSpeed_ = 0, untilTurn_ = 0; // in sixtieths of a second
};

} // namespace FishTank
