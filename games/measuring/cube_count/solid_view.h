#pragma once

#include "games/measuring/cube_count/solid.h"

namespace HalvoGameCommon::CubeCount
{

// A solid around its position, seen a little from above. Each storey has its colour.
class SolidView : public Node
{
public:
    static SolidView* create() { return make<SolidView>(); }
    bool init() override;

    void show(const Solid& solid);
    void turn(float yaw, float tilt); // degrees from how it is first shown
    void playIntro();
    void hop();
    void shake();

    static constexpr float kYaw = 225, kPitch = 20;

private:
    Solid solid_;
    DrawNode* faces_ = nullptr;
};

} // namespace HalvoGameCommon::CubeCount
