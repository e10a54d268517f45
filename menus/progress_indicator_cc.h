#pragma once

#include "app/vesk_game_state_cc.h"

// A ball for each problem of the running game, in its title bar. So far one that fits a
// game of ten or so.
class ProgressIndicatorCC : public Node
{
public:
    using Node::update;

    void setGameState(VeskGameStateCC* state);
    virtual void update(); // from the game state
    virtual void onSolveAnimationCallback() {}
    virtual void onMissAnimationCallback() {}
    Vec2 getCurrentBallPos() const;
    Size getCurrentBallSize() const;
    void setMultiplier(int multiplier) { multiplier_ = multiplier; }
    int getMultiplier() const { return multiplier_; }

private:
    Node* getCurrentBall() const; // null after the last

    Ref<VeskGameStateCC> state_;
    int multiplier_ = 1;
};
