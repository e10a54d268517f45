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

    // It keeps clear of the shoal, so that all can be counted.
    static Fish* create(int kind, Tank* tank, const std::vector<Fish*>& shoal) { return make<Fish>(kind, tank, shoal); }
    bool init(int kind, Tank* tank, const std::vector<Fish*>& shoal);
    void update(float seconds) override;

    Tank* getTank() const { return tank_; }
    bool isGliding() const { return getActionByTag(kGlide) != nullptr; }

    void lift();
    void dropInto(Tank* tank);
    void swimBack();
    void seekLane(); // where the fewest others of its tank swim
    void blowBubbles();

private:
    static constexpr int kGlide = 333;
    void glideTo(Vec2 position);
    void face(bool left);
    float getLaneY(int lane) const;
    bool isBlocked() const;

    Tank* tank_ = nullptr;
    Node *body_ = nullptr, *bubbles_ = nullptr;
    Vec2 pickedAt_;
    const std::vector<Fish*>* shoal_ = nullptr;
    int lane_ = 0; // from the foot of the water up
    bool facesLeft_ = true;
    float speed_ = 0, untilNewSpeed_ = 0, untilTurn_ = 0; // in sixtieths of a second
};

} // namespace FishTank
