/*
 * Builds a bar that shows solved problems as a number and as a gauge. create puts the parts in
 * place and calls setCount, which sets both together and serves for each later change.
 */
#include "practice/result/practice_result_bar.h"

#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

static constexpr int kEmptyGauge = 107, kGaugeGrowth = 718;

PracticeResultBar* PracticeResultBar::create(int total)
{
    const std::string pictures = "practice_system/challenge_image_ingame_progressbar_";
    const auto* fonts = VeskFontManager::getInstance();
    auto* bar = make<PracticeResultBar>();
    bar->total_ = total;
    bar->setTexture(pictures + "bg_large.png");
    float y = getMiddle(bar).y;
    place(bar,
          VeskLabel::createLabel("/" + std::to_string(total), 50, {}, fonts->getVeskRegularFontName(), palette::grey),
          {1110, 45});
    bar->count_ = place(bar, VeskLabel::createLabel("", 70, {}, fonts->getVeskFontName(), {255, 204, 36}), {1010, y});
    bar->gauge_ = place(bar, NineSlice::createCentered(pictures + "gauge_large.png"), {20, y}, anchor::left);
    place(bar, Sprite::create("menu_ui/main_image_topbar_start.png"), {910, y});
    // Needs total_, count_ and gauge_, so it comes after all three are set.
    bar->setCount(0);
    return bar;
}

void PracticeResultBar::setCount(int solved)
{
    count_->setString(std::to_string(solved));
    // Multiplied before the whole-number division, which would otherwise give 0 until the end: 4
    // of 10 is 107 + 2872 / 10 = 394 wide. A total of 0 divides by 1 instead.
    gauge_->setContentSize(
        {float(kEmptyGauge + kGaugeGrowth * solved / std::max(total_, 1)), gauge_->getContentSize().height});
}
