#include "games/memory/ice_cream/heart_bar.h"

namespace HalvoGameCommon::IceCream
{

static constexpr float kHeartGap = 19;

void HeartBar::fill(const Memory::GameFiles& files, int count)
{
    removeAllChildren();
    hearts_.clear();
    Size cap = files.addSprite(this, "icecream_heart_frame_left.png", {}, anchor::bottomLeft)->getContentSize();
    float x = cap.width;
    for (int i = 0; i < count; ++i) {
        Sprite* heart = hearts_.emplace_back(files.addSprite(this, "icecream_heart.png", {}, anchor::middle, 1));
        float width = heart->getContentSize().width;
        heart->setPosition(x + width / 2, cap.height / 2);
        x += width + (i + 1 < count ? kHeartGap : 0);
    }
    files.addSprite(this, "icecream_heart_frame_middle.png", {cap.width, 0}, anchor::bottomLeft)
        ->setScaleX(x - cap.width);
    Rect right = files.addSprite(this, "icecream_heart_frame_right.png", {x, 0}, anchor::bottomLeft)->getBoundingBox();
    setContentSize({right.maxX(), right.maxY()});
}

void HeartBar::spend()
{
    constexpr float kSeconds = 0.15f;
    if (hearts_.empty()) return;
    hearts_.back()->runAction(ease::sineOut(act::fadeOut(kSeconds)));
    hearts_.back()->runAction(ease::sineOut(act::scaleTo(kSeconds, 0)));
    hearts_.pop_back();
}

} // namespace HalvoGameCommon::IceCream
