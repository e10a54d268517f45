#include "menus/progress_indicator_cc.h"

static constexpr float kDistance = 44;

void ProgressIndicatorCC::setGameState(VeskGameStateCC* state)
{
    state_ = state;
    removeAllChildren();
    for (int i = 0; i < state->getTotalProblem(); ++i) {
        auto* ball = Sprite::create();
        ball->setPosition((float(i) + 0.5f) * kDistance, 0);
        addChild(ball, 0, i);
    }
    update();
}

void ProgressIndicatorCC::update()
{
    if (!state_) return;
    for (auto& child : getChildren()) {
        int index = child->getTag(), current = state_->getCurrentProblem();
        const VeskProblemStateCC* problem = state_->getProblemState(index);
        std::string look = index > current ? "before" : index == current ? "doing" : "complete";
        if (index < current && problem && (problem->hintCount || problem->missCount)) look = "help";
        static_cast<Sprite*>(child.get())->setTexture("Titlebar/ingame_image_topbar_progress_" + look + ".png");
    }
}

Node* ProgressIndicatorCC::getCurrentBall() const
{
    return state_ ? getChildByTag(state_->getCurrentProblem()) : nullptr;
}

Vec2 ProgressIndicatorCC::getCurrentBallPos() const
{
    const Node* ball = getCurrentBall();
    return ball ? ball->getPosition() : Vec2();
}

Size ProgressIndicatorCC::getCurrentBallSize() const
{
    const Node* ball = getCurrentBall();
    return ball ? ball->getContentSize() : Size();
}
