#pragma once

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

namespace HalvoGameCommon::DizaviDez
{

// The child's frog, or one of the small ones that join it. It jumps on the spot; the pond moves it along.
class Frog : public Node
{
public:
    enum class frogSize { big, small };
    static constexpr float kCrouch = 0.33f, kFlight = 0.6f; // seconds of a jump

    static Frog* create(frogSize size) { return make<Frog>(size); }
    using Node::init;
    bool init(frogSize size);

    bool isBig() const { return isBig_; }
    void idle();
    void jump();
    void finish();
    void jumpFail(); // a big one goes under
    void jumpBack(); // and comes out again
    void floating(); // a small one waits in the water

private:
    bool isBig_ = true, isReady_ = false;
    Skeleton* skeleton_ = nullptr;
};

} // namespace HalvoGameCommon::DizaviDez
