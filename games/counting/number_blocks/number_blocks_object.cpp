/*
 * Builds a draggable block from stretched pictures and digit captions, and turns a finger's touch
 * into callbacks that its owner sets. The block animates itself but doesn't judge a drop: the
 * owner answers with lift(), showOverFrame(), land() or returnOrigin(). Each of these stops the
 * animation under way, and with it a pending done callback. isHeld_ ties the parts together, since
 * it lets each hold end only once.
 */
#include "games/counting/number_blocks/number_blocks_object.h"

#include "gamekit/stagecraft.h"
#include "games/counting/number_blocks/number_blocks_problems.h"
#include "games/counting/number_blocks/place_colors.h"

namespace HalvoGameCommon::NumberBlocks
{

using namespace Stagecraft;

constexpr Size kFace{280, 546};
constexpr float kLifted = NumberBlocksObject::kRestingScale * 1.1f;

bool NumberBlocksObject::init(int value, bool isLeading)
{
    value_ = value;
    std::string text = std::to_string(value);
    setName("block" + text);
    float cells = float(text.size()), width = kFace.width * cells;
    setContentSize({width, kCell.height});
    setScale(kRestingScale);

    const char* shadow = isLeading ? "image-shadow-block-all-rounded.png" : "image-shadow-block-right.png";
    const char* body = isLeading ? "image-white-block.png" : "image-white-block-right.png";
    const char* front = isLeading ? "image-white-block-left.png" : cells > 1 ? "image-white-block-center.png" : body;
    shadow_ =
        place(this, createStretched(shadow, Size(width + 24, kFace.height + 24) / 2), {-12, -24}, anchor::bottomLeft);
    shadow_->setScale(2);
    shadow_->setOpacity(0);
    body_ = place(this, createStretched(body, {width, kFace.height}), {}, anchor::bottomLeft);
    // The front stands one step out for each digit, so 300 starts at 60 and 5 at 20; land() may
    // change this.
    front_ = addSprite(this, front, {0, kStep * cells}, anchor::bottomLeft);
    if (cells > 1)
        middle_ = place(this, createStretched("image-white-block-right.png", {width - kFace.width, kFace.height}),
                        {kFace.width, kStep}, anchor::bottomLeft);
    for (int i = int(text.size()) - 1; i >= 0; --i) {
        // Digits from i = 1 on sit in middle_, which starts at the second cell, hence i - 1. For
        // 300 the last zero gets x = 140 + 280 = 420 there.
        Vec2 point = Vec2(kFace) / 2 + Vec2(kFace.width * float(std::max(0, i - 1)), 0);
        digits_.push_back(place(i == 0 ? front_ : middle_, createCaption({text[i]}, 410, kInk), point));
    }
    setBright(false);
    listen();
    return true;
}

void NumberBlocksObject::listen()
{
    TouchListener* listener = addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        if (!canBeTaken() || !covers(this, touch->getLocation())) return false;
        isHeld_ = true;
        onTaken();
        return true;
    };
    listener->onTouchMoved = [this](Touch* touch) {
        // complete() may have ended the hold while the finger is still down.
        if (!isHeld_) return;
        // Dividing by the parent's scale keeps the block under the finger when the parent is
        // scaled.
        setPosition(getPosition() + touch->getDelta() / getParent()->getScale());
        onMoved();
    };
    listener->onTouchEnded = [this](Touch*) {
        if (std::exchange(isHeld_, false)) onDropped();
    };
    listener->onTouchCancelled = [this](Touch*) {
        if (std::exchange(isHeld_, false)) onCancelled();
    };
}

void NumberBlocksObject::complete()
{
    isCompleted_ = true;
    // land() comes here after the drop has cleared isHeld_, so only a block still in the hand goes
    // home.
    if (std::exchange(isHeld_, false)) returnOrigin();
}

void NumberBlocksObject::fadeShadow(int from, int to, float seconds)
{
    shadow_->stopAllActions();
    shadow_->setOpacity(from);
    shadow_->runAction(ease::sineIn(act::fadeTo(seconds, to)));
}

void NumberBlocksObject::lift()
{
    stopAllActions();
    runAction(ease::sineIn(act::scaleTo(0.1f, kLifted)));
    fadeShadow(0, 255, 0.1f);
}

void NumberBlocksObject::showOverFrame(bool isOver)
{
    isSlotIn = isOver;
    stopAllActions();
    // Entering starts at 0.9, swells to 1.05 and settles at 1, the frame's full size; leaving dips
    // to about 0.52 and settles at 0.55.
    setScale(isOver ? 0.9f : 0.6f);
    runSteps(this, {easeScale(0.1f, isOver ? 1.05f : kLifted * 0.95f),
                    ease::sineIn(act::scaleTo(0.06f, isOver ? 1 : kLifted))});
}

void NumberBlocksObject::land(Vec2 point, int depth, std::function<void()> done)
{
    complete();
    // A number with a zero needs a thicker block: the 5 of 305 lies on one block, not two, so its
    // depth of 2 lifts the front from 20 to 40.
    front_->setPositionY(kStep * float(depth));
    stopAllActions();
    setScale(1);
    runSteps(this,
             {act::spawn({easeMove(0.2f, point + Vec2(0, 50)), easeScale(0.2f, 1.03f)}), act::delay(0.1f),
              act::call([this] { fadeShadow(255, 0, 0.1f); }),
              ease::sineIn(act::spawn({act::moveTo(0.1f, point), act::scaleTo(0.1f, 1)})), act::call(std::move(done))});
}

void NumberBlocksObject::returnOrigin(std::function<void()> done)
{
    // 500 units take 0.2 seconds; from 750 on the time stays at 0.3.
    float seconds = std::min(home.distance(getPosition()) * 0.0004f, 0.3f);
    isSlotIn = false;
    stopAllActions();
    runSteps(this,
             {act::spawn({easeMove(seconds, home), easeScale(seconds, kRestingScale)}), act::call(std::move(done))});
    fadeShadow(255, 0, seconds);
}

void NumberBlocksObject::setBright(bool bright)
{
    const PlaceColors& colors = kPlaceColors[countDigits(value_) - 1];
    front_->setColor(bright ? colors.brightFace : colors.front);
    body_->setColor(bright ? colors.brightBody : colors.body);
    if (middle_) middle_->setColor(bright ? colors.brightFace : colors.middle);
}

void NumberBlocksObject::raiseDigit(int place, int depth)
{
    digits_[place]->setPositionY(digits_[place]->getPositionY() + kStep * float(depth));
}

} // namespace HalvoGameCommon::NumberBlocks
