/*
 * Builds slots and number cards as one node type: a stretched frame, and on cards a shadow beneath
 * it and one or two digits above. A slot has no shadow, and match() goes by that to swap the frame
 * on cards alone. Matching is one-way and also ends a node's response to touches.
 */
#include "games/boards/train_time/train_time_card.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::TrainTime
{

using namespace Stagecraft;

static constexpr float kDigitOffset = 74, kShadowGrowth = 1.05f, kNarrowCard = 180;
enum CardDepth { kShadow = -1, kFrame, kDigits };

TrainTimeCard* TrainTimeCard::create(int number, Size size, const std::string& frame)
{
    auto* card = make<TrainTimeCard>();
    card->number_ = number;
    card->setName(frame + std::to_string(number));
    card->setContentSize(size);
    card->frame_ = card->addFrame(frame, kFrame);
    return card;
}

TrainTimeCard* TrainTimeCard::createSlot(int number, Size size)
{
    return create(number, size, "slot");
}

TrainTimeCard* TrainTimeCard::createCard(int number, Size size, bool twoDigits)
{
    TrainTimeCard* card = create(number, size, "card");
    card->shadow_ = card->addFrame("shadow", kShadow);
    card->shadow_->setContentSize({kShadowGrowth * size.width, kShadowGrowth * size.height});
    card->shadow_->setPositionX(kShadowGrowth * size.width / 2);
    // With the flag set, 5 is drawn as 05: 5 % 10 at x +74 and 5 / 10 = 0 at -74. Without it the 5
    // stands at 0.
    twoDigits = twoDigits || number > 9;
    card->addDigit(number % 10, twoDigits ? kDigitOffset : 0);
    if (twoDigits) card->addDigit(number / 10, -kDigitOffset);
    return card;
}

NineSlice* TrainTimeCard::addFrame(const std::string& look, int z)
{
    auto* frame = createStretched("digitalclock_frame_" + look + ".png", getContentSize());
    return place(this, frame, getMiddle(this), anchor::middle, z);
}

void TrainTimeCard::addDigit(int digit, float x)
{
    std::string picture = "digitalclock_cardnumber_red_" + std::to_string(digit) + ".png";
    addSprite(this, picture, getMiddle(this) + Vec2(x, 0), anchor::middle, kDigits)
        ->setScale(getContentSize().width <= kNarrowCard ? 0.6f : 0.8f);
}

void TrainTimeCard::match()
{
    matched_ = true;
    if (!shadow_) return;
    // The exchange leaves shadow_ null, so a second match() stops at the check above.
    removeChild(std::exchange(shadow_, nullptr));
    removeChild(frame_);
    frame_ = addFrame("mounting", kFrame);
}

bool TrainTimeCard::isTouchedIn(Vec2 worldPoint) const
{
    // The box is in the parent's space, centred on the position, so the touch is converted there
    // too. The scale isn't counted.
    Rect box{getPosition() - getMiddle(this), getContentSize()};
    return !matched_ && box.contains(getParent()->convertToNodeSpace(worldPoint));
}

void TrainTimeCard::returnHome()
{
    // A slide or pick-up growth still running would work against the way home.
    stopAllActions();
    runAction(act::spawn({act::moveTo(0.15f, home), act::scaleTo(0.2f, 1)}));
}

} // namespace HalvoGameCommon::TrainTime
