/*
 * Shows the digits of the stroke in a box that widens and narrows with them, and plays the
 * reactions to a right or wrong number. digits_ holds the value, while labels_ is a fixed pool
 * with one label per possible digit, used by index. digits_ has to change first, because getSlot
 * works out positions from its size. A right answer runs from correctAnimation through praise to
 * finishHalf, which waits for both the voice and the bouncing digits before it plays the burst and
 * calls back.
 */
#include "games/counting/number_line_up/number_line_up_input_box.h"

#include "engine/animation/skeleton.h"
#include "gamekit/figures/places.h"
#include "gamekit/stagecraft.h"
#include "games/counting/common/number_voice.h"
#include "games/counting/number_line_up/board_colors.h"
#include "games/counting/number_line_up/number_line_up_problems.h"

namespace HalvoGameCommon::NumberLineUp
{

using namespace Stagecraft;

constexpr float kOvershoot = 20;

// Takes 1 to 5 digits: the width is looked up at digits - 1, so 3 gives 516, and 0 would read
// outside the table.
Size NumberLineUpInputBox::getSize(size_t digits)
{
    constexpr float kWidths[] = {248, 389, 516, 606, 686};
    return {kWidths[digits - 1], 248};
}

static Action* resize(float seconds, size_t digits, float more = 0)
{
    Size size = NumberLineUpInputBox::getSize(digits);
    return ease::sineOut(act::resizeTo(seconds, {size.width + more, size.height}));
}

bool NumberLineUpInputBox::init(int colorsOfDigits, size_t capacity)
{
    const BoardColors& colors = getColors(colorsOfDigits);
    Size full = getSize(capacity);
    container_ = place(this, Node::create(), {});
    background_ = place(container_, createStretched("img_result_bg.png", getSize(1), colors.box), {});
    auto* clip = place(container_, ClippingNode::create(createStretched("img_result_bg.png", full)), {});
    clip->setAlphaThreshold(0.5f);
    // Anchored at its left edge and scaled to no width, so that correctAnimation can grow it to
    // the right, while the clip keeps it to the shape of the box.
    fill_ = place(clip, ColorLayer::create(colors.main, full), {-full.width / 2, 0}, anchor::left);
    fill_->setScaleX(0);
    while (labels_.size() < capacity) labels_.push_back(place(container_, createCaption("0", 182, kDigitColor), {}));
    digitWidth_ = labels_[0]->getContentSize().width;
    setScale(0.72f);
    reset();
    return true;
}

int NumberLineUpInputBox::getNumber() const
{
    return toNumber(digits_);
}

void NumberLineUpInputBox::reset()
{
    digits_.clear();
    background_->setContentSize(getSize(1));
    background_->setScale(0);
    for (Label* label : labels_) label->setVisible(false);
}

// --- Digits come and go

Vec2 NumberLineUpInputBox::getSlot(size_t index) const
{
    return {spread(int(index), int(digits_.size()), digitWidth_), 0};
}

void NumberLineUpInputBox::closeUp(size_t count, float delay)
{
    for (size_t i = 0; i < count; ++i) {
        // A quick stroke can reach the next digit before this label has finished its pop, so the
        // pop is cut off and the full size set by hand.
        labels_[i]->stopAllActions();
        labels_[i]->setScale(1);
        runSteps(labels_[i], {act::delay(delay), easeMove(0.15f, getSlot(i))});
    }
}

void NumberLineUpInputBox::addNumber(int digit)
{
    if (digits_.size() == labels_.size()) return;
    size_t index = digits_.size();
    digits_.push_back(digit);
    closeUp(index, 0);
    Label* label = labels_[index];
    label->stopAllActions();
    label->setString(std::to_string(digit));
    label->setScale(0);
    label->setVisible(true);
    label->setPosition(getSlot(index) + Vec2(index == 0 ? 0 : digitWidth_, 0));
    label->runAction(easeMove(0.18f, getSlot(index)));
    runSteps(label, {easeScale(0.18f, 1.3f), easeScale(0.08f, 1)});

    background_->stopAllActions();
    background_->setScale(index == 0 ? 0 : 1);
    if (index == 0) return runSteps(background_, {easeScale(0.18f, 1.1f), easeScale(0.08f, 1)});
    runSteps(background_, {resize(0.18f, index + 1, kOvershoot), resize(0.08f, index + 1)});
}

void NumberLineUpInputBox::removeNumber()
{
    if (digits_.empty()) return;
    digits_.pop_back();
    size_t left = digits_.size();
    closeUp(left, 0.08f);
    Label* label = labels_[left];
    label->stopAllActions();
    // digits_ has shrunk already, so index left is the slot just past the last digit; the leaving
    // label heads for a quarter digit short of it.
    if (left > 0) label->runAction(easeMove(0.18f, getSlot(left) - Vec2(digitWidth_ / 4, 0)));
    runSteps(label, {easeScale(0.08f, 1.3f), easeScale(0.18f, 0), act::hide()});

    background_->stopAllActions();
    background_->setScale(1);
    // A stopped resize may have left a width in between, so the box starts from the old count:
    // from three digits to two it goes 516, 536, 389.
    background_->setContentSize(getSize(left + 1));
    if (left == 0) return runSteps(background_, {easeScale(0.08f, 1.1f), easeScale(0.18f, 0)});
    runSteps(background_, {resize(0.08f, left + 1, kOvershoot), resize(0.18f, left)});
}

// --- Right and wrong

void NumberLineUpInputBox::correctAnimation(NumberVoice* voice, std::function<void()> done)
{
    done_ = std::move(done);
    // A leading nought adds nothing to the value, so 037 fades to 37.
    if (digits_[0] == 0) labels_[0]->runAction(ease::sineOut(act::fadeOut(0.2f)));
    runSteps(fill_,
             {ease::quadIn(act::scaleTo(0.3f, 1)), act::delay(0.15f), act::call([this, voice] { praise(voice); })});
}

void NumberLineUpInputBox::praise(NumberVoice* voice)
{
    // Set before either half starts, as both count down in finishHalf.
    halvesLeft_ = 2;
    for (size_t i = 0; i < labels_.size(); ++i) {
        // Each digit starts 0.35 s after the one before, and only the last one reports: with three
        // digits, 0.7 + 0.52 = 1.22 s after the start.
        std::vector<Action*> steps{act::delay(0.35f * float(i)), easeScale(0.06f, 0.7f), easeScale(0.25f, 1.2f),
                                   easeScale(0.06f, 1), act::delay(0.15f)};
        if (i + 1 == labels_.size()) steps.push_back(act::call([this] { finishHalf(); }));
        runSteps(labels_[i], steps);
    }
    voice->say(getNumber(), [this] { finishHalf(); });
}

void NumberLineUpInputBox::finishHalf()
{
    if (--halvesLeft_ != 0) return;
    runSteps(container_,
             {easeScale(0.08f, 0.9f), easeScale(0.15f, 1.2f), easeScale(0.15f, 0.95f), easeScale(0.05f, 1)});
    auto* burst = Skeleton::create(getImagePath("large_smallest_fx" + std::to_string(digits_.size()) + ".json"),
                                   getImagePath("large_smallest_ani.atlas"));
    addChild(burst);
    burst->setCompleteListener([this](auto*) { runAfter(this, 0.2f, done_); });
    burst->setAnimation(0, "play0", false);
    playEffect("se_lineup_correct.mp3");
}

void NumberLineUpInputBox::wrongAnimation(std::function<void()> done)
{
    // The steps are all built before the first one runs, so the offsets count from the resting
    // position and the box ends where it began.
    auto to = [this](float seconds, float x) { return easeMove(seconds, getPosition() + Vec2(x, 0)); };
    runSteps(this, {to(0.06f, -30), to(0.1f, 30), to(0.1f, -30), to(0.1f, 30), to(0.06f, -10), to(0.02f, 0),
                    act::delay(0.2f), act::call(std::move(done))});
    playEffect("se_lineup_incorrect.mp3");
}

} // namespace HalvoGameCommon::NumberLineUp
