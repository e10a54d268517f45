#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::FerrisWheel
{

// A numbered car. Its position is the point that it hangs from.
class FerrisWheelObject : public Node
{
public:
    bool init(int place, int number);

    bool isTouchedIn(Vec2 point) const;
    void lift();
    void throwCar(float delay, Vec2 parking);
    void throwBack();
    void snap(Vec2 point);

    void updateCar(float seconds);
    void applyForce(float degreesASecond);
    void onDrag(Vec2 step);

    int index = 0; // of its own place
    bool isSlotIn = true;

private:
    void jump();
    void tilt(float angle);

    Sprite *shadow_ = nullptr, *outline_ = nullptr, *body_ = nullptr;
    Vec2 parking_;
    float angle_ = 0, velocity_ = 0, damping_ = 1;
    bool swings_ = false;
};

} // namespace HalvoGameCommon::FerrisWheel
