/*
 * Shows a number as an answer that can shake, be ticked or turn over. The caption and the dots are
 * placed on the front, so they vanish with it when the back is shown.
 */
#include "games/counting/basic_counting/basic_counting_card.h"

#include "gamekit/figures/places.h"
#include "gamekit/figures/turn_over.h"
#include "gamekit/stagecraft.h"
#include "games/counting/basic_counting/basic_counting_object.h"

namespace HalvoGameCommon::BasicCounting
{

using namespace Stagecraft;

bool BasicCountingCard::init(int number, bool withDots)
{
    number_ = number;
    setName("card" + std::to_string(number));
    back_ = addSprite(this, "countingmc_option_back.png");
    back_->setVisible(false);
    front_ = addSprite(this, "countingmc_option_front.png");
    // With dots the number moves down by 0.13 of the height, about 51 units, to leave them room
    // above.
    Vec2 offset{0, (withDots ? -0.13f : 0.02f) * kSize.height};
    place(front_, createCaption(std::to_string(number), withDots ? 240 : 300, kInk), getMiddle(front_) + offset);
    if (withDots) addDots();
    return true;
}

void BasicCountingCard::addDots()
{
    constexpr float kDot = 68;
    float scale = number_ > 10 ? 0.8f : 1, step = kDot * scale * 1.1f;
    Vec2 top = getMiddle(front_) + Vec2(0, 0.33f * kSize.height + (number_ > 10 ? step / 2 : 0));
    // Dots lie five to a row, and a short row keeps the columns of a full one. Up to 10 the step
    // is 74.8; beyond that it shrinks to 59.84 and the top row starts half a step higher, as 12
    // dots need three rows.
    for (int i = 0; i < number_; ++i)
        addSprite(front_, "yellow_dot.png", top + Vec2(spread(i % 5, std::min(number_, 5), step), -step * float(i / 5)))
            ->setScale(scale);
}

bool BasicCountingCard::isTouchedIn(Vec2 worldPoint) const
{
    // A shaking card takes no touch, so one shake cannot start on top of another.
    return !isShaking_ && covers(front_, worldPoint);
}

void BasicCountingCard::showFailedAnimation()
{
    isShaking_ = true;
    runSteps(this, {act::rotateTo(0.075f, 12), act::rotateTo(0.075f, -12), act::rotateTo(0.01f, 0),
                    act::call([this] { isShaking_ = false; })});
}

void BasicCountingCard::setCorrectSelect()
{
    front_->setTexture(getImagePath("countingmc_option_front_touched.png"));
    addSprite(this, "countingmc_correct_check.png");
}

void BasicCountingCard::turnOver(float seconds)
{
    auto showBack = [this] {
        front_->setVisible(false);
        back_->setVisible(true);
    };
    // The namespace is needed, as the method's own name hides the free function.
    runAction(HalvoGameCommon::turnOver(seconds, showBack));
}

} // namespace HalvoGameCommon::BasicCounting
