/*
 * Shows an arrow at one end of a dashed line and lets it be pulled to the other. A SegmentDrag
 * handle follows the touch, and its callbacks move the icon and fade the line. Letting go or
 * hiding stops the handle until showArrow sets it waiting again. The owner must set the callbacks
 * before the first touch, as they are called without a test.
 */
#include "games/stage/fraction_pizza/cutting_arrow.h"

namespace HalvoGameCommon::FractionPizza
{

// Two tags let a fade or pop replace its own kind without ending the nudge.
enum Tags { kLookTag = 1, kNudgeTag };

bool CuttingArrow::init(Vec2 from, Vec2 to, float angle, float side)
{
    from_ = from;
    to_ = to;
    line_ = addDashes(this, from, to, Color::white);
    line_->setOpacity(0);
    icon_ = addPicture(this, "arrow.png", from);
    icon_->setContentSize({side, side});
    icon_->setRotation(angle);
    icon_->setOpacity(0);

    handle_ = SegmentDrag::create({side, side});
    addChild(handle_);
    handle_->onGrabbed = [this] {
        onGrabbed();
        // The nudge would pull the icon away from the finger.
        icon_->stopActionByTag(kNudgeTag);
        showIcon(0.1f, 0.05f);
        fadeLine(255);
    };
    handle_->onMoved = [this](Vec2 place) { icon_->setPosition(place); };
    handle_->onReleased = [this] {
        // Stopped before the icon slides home, so it can't be grabbed on the way; onCancelled
        // follows the landing.
        handle_->stop();
        icon_->runAction(act::sequence({ease::backOut(act::moveTo(0.15f, from_)), act::call(onCancelled)}));
        fadeLine(0);
    };
    handle_->onFinished = [this] {
        icon_->stopAllActions();
        icon_->runAction(act::fadeOut(0.1f));
        fadeLine(0);
        onFinished();
    };
    showArrow();
    return true;
}

void CuttingArrow::showIcon(float fadeTime, float popTime)
{
    replaceAction(
        icon_, kLookTag,
        act::spawn({act::fadeIn(fadeTime), act::sequence({act::scaleTo(popTime, 1.15f), act::scaleTo(popTime, 1)})}));
}

void CuttingArrow::fadeLine(int opacity)
{
    replaceAction(line_, kLookTag, act::fadeTo(0.1f, opacity));
}

void CuttingArrow::showArrow()
{
    showIcon(0.2f, 0.1f);
    nudge();
    handle_->await(from_, to_);
}

// Shows now and then which way it goes.
void CuttingArrow::nudge()
{
    constexpr float kRest = 1.5f, kWay = 0.25f, kReach = 0.12f;
    // An eighth of the way, roughly: 60 on a line of 500.
    Vec2 ahead = from_ + (to_ - from_) * kReach;
    icon_->setPosition(from_);
    replaceAction(icon_, kNudgeTag,
                  act::repeatForever(act::sequence({act::delay(kRest), ease::sineOut(act::moveTo(kWay, ahead)),
                                                    ease::sineIn(act::moveTo(kWay, from_))})));
}

void CuttingArrow::hideArrow()
{
    // The scale returns to 1 because hiding may cut a pop short at up to 1.15.
    replaceAction(icon_, kLookTag, act::spawn({act::fadeOut(0.2f), act::scaleTo(0.2f, 1)}));
    icon_->stopActionByTag(kNudgeTag);
    handle_->stop();
}

} // namespace HalvoGameCommon::FractionPizza
