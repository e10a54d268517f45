#pragma once

#include "engine/animation/skeleton.h"
#include "engine/engine.h"
#include "menus/progress_indicator_cc.h"

// A ball for each of a basic practice's problems: solved, missed, at hand or to come.
class AIBasicProgressIndicator : public ProgressIndicatorCC
{
public:
    static AIBasicProgressIndicator* create() { return make<AIBasicProgressIndicator>(); }
    bool init() override;

    void setGameState(VeskGameStateCC* state) override;
    using Node::update;
    void update() override;
    Vec2 getCurrentBallPos() const override; // its middle
    Size getCurrentBallSize() const override;
    void onSolveAnimationCallback() override;
    void onMissAnimationCallback() override;

private:
    Skeleton* getBall(int problem) const; // null: there is none

    std::vector<Skeleton*> balls_;
};
