#include "levelfinder/leveltest/leveltest_progress_indicator.h"

#include "levelfinder/leveltest/leveltest_art.h"
#include "ui/place.h"
#include "users/vesk_game_state_cc.h"

bool leveltest_ProgressIndicator::init()
{
    if (!Widget::init()) return false;
    Node* track = place(this, Sprite::create(LevelTest::getArt("progressbar")), {}, anchor::bottomLeft);
    gauge_ = NineSlice::create(LevelTest::getArt("progressbar_gauge"), {17, 0, 1, 36});
    place(track, gauge_, {0, getMiddle(track).y}, anchor::left)->setName("gauge");
    setContentSize(track->getContentSize());
    return true;
}

void leveltest_ProgressIndicator::setGameState(VeskGameStateCC* state)
{
    state_ = state;
    update();
}

void leveltest_ProgressIndicator::update()
{
    constexpr float kFull = 655;
    if (!state_ || state_->getTotalProblem() < 1) return;
    float share = std::min(1.f, float(state_->getCurrentProblem() + 1) / float(state_->getTotalProblem()));
    auto [width, height] = gauge_->getContentSize();
    gauge_->setContentSize({std::max(width, share * kFull), height});
}
