#include "aipractice/bars/ai_basic_progress_indicator.h"

#include "aipractice/ai_art.h"
#include "aipractice/quiz/ai_basic_practice_scene.h"
#include "audio/play_sound.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"

static constexpr Size kBall{34, 34};
static constexpr float kGap = 55, kStep = kBall.width + kGap;

bool AIBasicProgressIndicator::init()
{
    if (!Widget::init()) return false;
    while (balls_.size() < AIPracticeQuiz::AIBasicPracticeScene::kProblems) {
        Vec2 middle = Vec2(kBall) / 2 + Vec2(kStep * float(balls_.size()), 0);
        balls_.push_back(place(this, aiArt::createFigure("ai_progress", "ai_ingame"), middle));
    }
    setContentSize({kStep * float(balls_.size()) - kGap, kBall.height});
    return true;
}

Skeleton* AIBasicProgressIndicator::getBall(int problem) const
{
    return size_t(problem) < balls_.size() && state_->getProblemState(problem) ? balls_[size_t(problem)] : nullptr;
}

void AIBasicProgressIndicator::setGameState(VeskGameStateCC* state)
{
    state_ = state;
    update();
}

void AIBasicProgressIndicator::update()
{
    int current = state_->getCurrentProblem();
    for (int i = 0; Skeleton* ball = getBall(i); ++i) {
        const VeskProblemStateCC* problem = state_->getProblemState(i);
        if (i < current)
            ball->setAnimation(0, problem->solved ? "cleard_loop" : "fail_loop", true);
        else
            ball->setAnimation(0, i == current && problem->ready ? "ing_loop" : "unable", true);
    }
}

Vec2 AIBasicProgressIndicator::getCurrentBallPos() const
{
    Skeleton* ball = getBall(state_->getCurrentProblem());
    return ball ? ball->getPosition() : Vec2();
}

Size AIBasicProgressIndicator::getCurrentBallSize() const
{
    return kBall;
}

// The game has moved on by now.
void AIBasicProgressIndicator::onSolveAnimationCallback()
{
    if (Skeleton* ball = getBall(state_->getCurrentProblem() - 1)) playThenLoop(ball, 0, "cleard", "cleard_loop");
    playSound("Sounds/UI_StarAdded.mp3");
}

void AIBasicProgressIndicator::onMissAnimationCallback()
{
    int current = state_->getCurrentProblem();
    if (Skeleton* ball = getBall(current); ball && !state_->getProblemState(current)->solved) playOnce(ball, 0, "fail");
}
