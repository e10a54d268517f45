#include "games/memory/under_water/sea_gauge.h"

namespace HalvoGameCommon::UnderWater
{

static constexpr Size kSize{750, 20};
static constexpr float kArrowY = 35, kFlagY = -10;

bool SeaGauge::init(const Memory::GameFiles& files)
{
    setContentSize(kSize);
    Sprite* bar = files.addSprite(this, "underwater_gauge_bg.png", {}, anchor::left);
    bar->setScaleX(kSize.width);
    bar->setName("gauge");
    progress_ = files.addSprite(this, "underwater_gauge_progress.png", {}, anchor::left);
    progress_->setName("progress");
    arrow_ = files.addSprite(this, "underwater_gauge_arrow.png", {0, kArrowY}, anchor::bottom);
    arrow_->setName("arrow");
    files.addSprite(this, "underwater_gauge_flag.png", {kSize.width, kFlagY}, anchor::bottomLeft);
    reset();
    return true;
}

void SeaGauge::reset()
{
    arrow_->setPositionX(0);
    progress_->setScaleX(0);
}

void SeaGauge::advance(size_t passed, size_t total)
{
    constexpr size_t kFew = 9;
    float x = kSize.width * float(passed) / float(total), seconds = total <= kFew ? 0.4f : 0.2f;
    arrow_->runAction(ease::sineInOut(act::moveTo(seconds, {x, kArrowY})));
    progress_->runAction(ease::sineInOut(act::scaleTo(seconds, x, 1)));
}

} // namespace HalvoGameCommon::UnderWater
