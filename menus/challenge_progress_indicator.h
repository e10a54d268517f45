#pragma once

#include "menus/progress_indicator_cc.h"

class VeskLabel;

// The progress of a practice quiz: a gauge of the right answers, and their number.
class ChallengeProgressIndicator : public ProgressIndicatorCC
{
public:
    bool init() override;
    void setGameState(VeskGameStateCC* state) override;
    using Node::update;
    void update() override;
    Vec2 getCurrentBallPos() const override; // the number
    Size getCurrentBallSize() const override { return {}; }

private:
    NineSlice* gauge_ = nullptr;
    VeskLabel *count_ = nullptr, *total_ = nullptr;
};
