#pragma once

#include "engine/engine.h"

namespace WordKicker
{

// The bird that asks the questions and lets the right answers through.
class BirdGoalkeeper : public Node
{
public:
    static BirdGoalkeeper* create() { return make<BirdGoalkeeper>(); }
    bool init() override;

    void startNewProblem();
    void idle() { setMood(Mood::idle); }
    void speak() { setMood(Mood::speaking); }
    void watchBall() { setMood(Mood::watching); }
    void setEyesTarget(Vec2 worldPoint, bool onlySideways);
    void loseFeather();
    void doJump();
    void doFly();

private:
    enum class Mood { none, idle, speaking, watching };
    void setMood(Mood mood);

    Mood mood_ = Mood::none;
    Sprite *shadow_ = nullptr, *feather_ = nullptr, *body_ = nullptr, *eyes_ = nullptr;
};

} // namespace WordKicker
