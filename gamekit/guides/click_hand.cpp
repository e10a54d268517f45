#include "gamekit/guides/click_hand.h"

namespace HalvoGameCommon
{

constexpr char kResting[] = "common_ui/ClickHand/tutorial_image_guideHand_normal.png";
constexpr char kTouching[] = "common_ui/ClickHand/tutorial_image_guideHand_touch.png";
constexpr Vec2 kPressed{0, 0}, kReleased{10, 20};

bool ClickHand::init()
{
    hand_ = Sprite::create(kResting);
    hand_->setAnchorPoint({0, 0});
    setCascadeOpacity(true);
    setContentSize(hand_->getContentSize());
    setAnchorPoint({0, 1});
    addChild(hand_);
    return true;
}

static Action* slideTo(Vec2 place)
{
    return ease::out(act::moveTo(0.35f, place), 2);
}

void ClickHand::startAnimation()
{
    hand_->stopAllActions();
    hand_->runAction(act::repeatForever(
        act::sequence({act::call([this] { hand_->setTexture(kTouching); }), act::place(kReleased), slideTo(kPressed),
                       act::call([this] { hand_->setTexture(kResting); }), slideTo(kReleased)})));
}

void ClickHand::stopAnimation()
{
    hand_->stopAllActions();
}

void ClickHand::pressAnimation(bool animated)
{
    hand_->stopAllActions();
    hand_->setTexture(kTouching);
    hand_->setPosition(animated ? kReleased : kPressed);
    if (animated) hand_->runAction(slideTo(kPressed));
}

void ClickHand::releaseAnimation(bool animated)
{
    hand_->stopAllActions();
    hand_->setTexture(kResting);
    hand_->setPosition(animated ? kPressed : kReleased);
    if (animated) hand_->runAction(slideTo(kReleased));
}

} // namespace HalvoGameCommon
