/*
 * Shows the number's digits above a line and slides a coloured bar along it to the awaited place.
 * place_ is the shared state: it starts at the highest place, and next() only counts it down, so
 * nextLine() must follow to move the bar and bounce the digit. showNumber() must have finished
 * before start(), as both move the same digits.
 */
#include "games/counting/number_blocks/number_blocks_question.h"

#include "gamekit/stagecraft.h"
#include "games/counting/number_blocks/number_blocks_problems.h"
#include "games/counting/number_blocks/place_colors.h"

namespace HalvoGameCommon::NumberBlocks
{

using namespace Stagecraft;

constexpr Size kBar{148, 20};
constexpr Vec2 kLine{0, -118}, kAway{0, 350};
constexpr float kDigitApart = 0.15f, kFall = 0.45f;

bool NumberBlocksQuestion::init(int number)
{
    number_ = number;
    std::string text = std::to_string(number);
    place_ = int(text.size()) - 1;
    for (int i = 0; i <= place_; ++i) {
        digits_.push_back(place(this, createCaption({text[place_ - i]}, 240, kInk), getCell(i)));
        digits_[i]->setVisible(false);
    }
    Size size{kBar.width * float(text.size()), kBar.height};
    place(this, createStretched("image-number-under-line-white.png", size, kNoPlace), kLine);
    // The clip has the line's own shape, so bars put into it are cut to the line's outline.
    auto* clip = ClippingNode::create(createStretched("image-number-under-line-white.png", size));
    clip->setAlphaThreshold(0.5f);
    line_ = place(this, clip, kLine);
    // One cell left of the highest place, so the first slide comes in from the side.
    bar_ = addBar(place_ + 1, kNoPlace);
    return true;
}

Vec2 NumberBlocksQuestion::getCell(int place) const
{
    // For 352 the ones stand at 148 * (1 - 0) = 148 and the hundreds at -148. Place -1 gives 296,
    // where the bar leaves the line on the right after the ones.
    return {kBar.width * (float(countDigits(number_) - 1) / 2 - float(place)), 0};
}

Node* NumberBlocksQuestion::addBar(int under, Color color)
{
    return place(line_, ColorLayer::create(color, kBar), getCell(under));
}

int NumberBlocksQuestion::getCurrentBlockNum() const
{
    // No block has the value 0, so the scene then finds none to await.
    return place_ < 0 ? 0 : getPlaceValue(number_, place_);
}

Color NumberBlocksQuestion::getLineColor() const
{
    return place_ < 0 ? kNoPlace : kPlaceColors[place_].brightFace;
}

void NumberBlocksQuestion::showNumber()
{
    for (int i = 0; i < int(digits_.size()); ++i) {
        digits_[i]->setPosition(getCell(i) + kAway);
        digits_[i]->setVisible(true);
        // The highest digit falls first; four digits take 3 * 0.15 + 0.45 = 0.9 seconds, within
        // the second the scene waits before start().
        runSteps(digits_[i], {act::delay(kDigitApart * float(int(digits_.size()) - 1 - i)),
                              ease::cubicInOut(act::moveTo(kFall, getCell(i)))});
    }
}

void NumberBlocksQuestion::hideNumber()
{
    for (size_t i = 0; i < digits_.size(); ++i)
        runSteps(digits_[i],
                 {act::delay(kDigitApart * float(i)), ease::cubicInOut(act::moveBy(kFall, kAway)), act::hide()});
}

Action* NumberBlocksQuestion::slideBar() const
{
    return ease::sineOut(act::spawn({act::moveTo(0.2f, getCell(place_)), act::tintTo(0.2f, getLineColor())}));
}

void NumberBlocksQuestion::bounceDigit(float delay, float seconds)
{
    if (place_ < 0) return;
    runSteps(digits_[place_], {act::delay(delay), easeMove(seconds, getCell(place_) + Vec2(0, 30)), act::delay(0.03f),
                               ease::sineIn(act::moveTo(seconds, getCell(place_)))});
}

void NumberBlocksQuestion::start()
{
    bar_->runAction(slideBar());
    bounceDigit(0, 0.12f);
}

void NumberBlocksQuestion::nextLine(std::function<void()> done)
{
    runSteps(bar_, {slideBar(), act::delay(0.1f), act::call(std::move(done))});
    bounceDigit(0.05f, 0.1f);
}

void NumberBlocksQuestion::complete()
{
    for (int i = 0; i < int(digits_.size()); ++i) addBar(i, kPlaceColors[i].brightFace);
}

} // namespace HalvoGameCommon::NumberBlocks
