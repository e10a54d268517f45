#include "gamekit/guides/click_hand.h"

namespace HalvoGameCommon
{

constexpr char kResting[] = "common_ui/ClickHand/tutorial_image_guideHand_normal.png";
constexpr char kTouching[] = "common_ui/ClickHand/tutorial_image_guideHand_touch.png";
constexpr Vec2 kPressed{0, 0}, kReleased{10, 20};
constexpr int kDrag = 1; // its action's tag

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
    stopAnimation();
    hand_->runAction(act::repeatForever(
        act::sequence({act::call([this] { hand_->setTexture(kTouching); }), act::place(kReleased), slideTo(kPressed),
                       act::call([this] { hand_->setTexture(kResting); }), slideTo(kReleased)})));
}

void ClickHand::showDrag(Vec2 from, Vec2 to, DragTiming timing, std::function<void()> done)
{
    stopAnimation();
    hand_->setTexture(kResting);
    hand_->setPosition(kPressed);
    setPosition(from);
    auto show = [this](const char* picture) { return act::call([this, picture] { hand_->setTexture(picture); }); };
    Action* drag = act::sequence({act::place(from), act::delay(timing.beforePress), show(kTouching),
                                  act::delay(timing.beforeMove), act::moveTo(timing.move, to),
                                  act::delay(timing.beforeRelease), show(kResting), act::delay(timing.afterRelease)});
    drag = done ? act::sequence({drag, act::call(std::move(done))}) : act::repeatForever(drag);
    drag->setTag(kDrag);
    runAction(drag);
}

void ClickHand::stopAnimation()
{
    stopActionByTag(kDrag);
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
