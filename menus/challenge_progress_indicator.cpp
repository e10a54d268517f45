#include "menus/challenge_progress_indicator.h"

#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"
#include "users/vesk_game_state_cc.h"

static constexpr Size kBar{959, 56};
static constexpr float kFullGauge = 768;

bool ChallengeProgressIndicator::init()
{
    constexpr float kGaugeX = 10;
    constexpr Vec2 kCount{877, 29}, kTotal{880, 1};
    if (!ProgressIndicatorCC::init()) return false;
    setContentSize(kBar);

    auto* bar = NineSlice::create("practice_system/challenge_image_ingame_progressbar_bg.png", {840, 0, 10, 56},
                                  {0, 0, 944, 56});
    bar->setAnchorPoint({0, 0});
    bar->setContentSize(kBar);
    addChild(bar);

    gauge_ = NineSlice::create("practice_system/challenge_image_ingame_progressbar_gauge.png", {18, 0, 1, 36},
                               {0, 0, 38, 36});
    gauge_->setAnchorPoint({0, 0.5f});
    gauge_->setPosition(kGaugeX, kBar.height / 2);
    gauge_->setVisible(false);
    bar->addChild(gauge_);

    std::string font = VeskFontManager::getInstance()->getVeskFontName();
    count_ = VeskLabel::createLabelToFitWidth("", 44, {100, 40}, font, {249, 199, 23});
    place(this, count_, kCount, anchor::right);
    total_ = VeskLabel::createLabel("", 35, {50, 24}, font, {201, 188, 162}, Align::left);
    place(this, total_, kTotal, anchor::bottomLeft);
    return true;
}

void ChallengeProgressIndicator::setGameState(VeskGameStateCC* state)
{
    state_ = state;
    update();
}

void ChallengeProgressIndicator::update()
{
    if (!state_) return;
    int total = state_->getTotalProblem(), solved = 0;
    for (int i = 0; i < total; ++i) solved += state_->getProblemState(i)->solved;
    gauge_->setVisible(solved > 0);
    if (solved > 0) {
        auto [width, height] = gauge_->getContentSize();
        gauge_->setContentSize({std::max(width, float(solved) * kFullGauge / float(total)), height});
    }
    count_->setString(std::to_string(solved));
    total_->setString("/" + std::to_string(total));
}

Vec2 ChallengeProgressIndicator::getCurrentBallPos() const
{
    return {810, 28};
}
