#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"
#include "games/arithmetic/catch_the_tally/tally_color_set.h"

namespace HalvoGameCommon
{
class EditorFigure;
}

namespace HalvoGameCommon::ZoduzUdodu
{

// Turned by dragging sideways from its base; it throws its ball of paint when the finger lifts.
// Its origin lies on the floor, below the middle of the ruler.
class Cannon : public Node
{
public:
    static float getPointsADegree(); // that the finger moves

    static Cannon* create(const TallyColorSet& colors) { return make<Cannon>(colors); }
    using Node::init;
    bool init(const TallyColorSet& colors);

    void setColors(const TallyColorSet& colors);
    void turnTo(float angle); // 0 is upright
    void charge();            // and show the aim
    void hideAim();

    bool isCharged() const { return isCharged_; }
    float getAngle() const { return angle_; }
    static float getAngleFor(float x); // on the ruler

    std::function<void()> onFired;
    std::function<void(float x)> onBurst;

private:
    void addParts();
    void addDots();
    bool grab(Touch* touch);
    void turn(float dragged);
    static float getLimit(); // of the angle, to either side
    void showAim();
    void fire();
    void burst(Vec2 point);

    TallyColorSet colors_;
    float angle_ = 0;
    bool isCharged_ = false, isHeld_ = false, isCreaking_ = false;

    EditorFigure *barrel_ = nullptr, *ball_ = nullptr;
    Node *dial_ = nullptr, *holder_ = nullptr, *arrows_ = nullptr, *aim_ = nullptr;
    std::vector<Node*> dots_;
};

} // namespace HalvoGameCommon::ZoduzUdodu
