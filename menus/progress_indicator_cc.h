#pragma once

#include <vector>

#include "engine/widgets/image_view.h"
#include "engine/widgets/layout.h"

class VeskGameStateCC;

// The progress of the running game, in its title bar: a ball for each problem, which tells
// whether it is to come, at hand, solved, or solved with help.
class ProgressIndicatorCC : public Widget
{
public:
    bool init() override;

    virtual void setGameState(VeskGameStateCC* state); // once the game knows its problems
    using Node::update;
    virtual void update(); // from the game state

    // Where the current problem's ball is: its lower left corner. Zero after the last problem.
    virtual Vec2 getCurrentBallPos() const;
    virtual Size getCurrentBallSize() const;

    // The star has arrived; the effect after a wrong answer begins.
    virtual void onSolveAnimationCallback() {}
    virtual void onMissAnimationCallback() {}

    // How often each of the game's stars counts. Shown behind the balls, so set it after these.
    void setMultiplier(int multiplier);
    int getMultiplier() const { return multiplier_; }

protected:
    VeskGameStateCC* state_ = nullptr;

private:
    enum Look { before, doing, complete, help };
    void setMaxBall(int count);
    Look getLook(int index) const;

    bool isMonsterQuiz_ = false, isLearningReadiness_ = false;
    Layout* row_ = nullptr;
    std::vector<ImageView*> balls_;
    int multiplier_ = 1;
};
