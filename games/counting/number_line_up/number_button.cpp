/*
 * Builds a digit disc and plays its small animations over a stroke: it pops up fresh, dims and
 * nudges when joined, brightens when the stroke unwinds, and changes colour once the number is
 * complete. popUp and unselect use line without a check, so the board must set it before either
 * runs.
 */
#include "games/counting/number_line_up/number_button.h"

#include "gamekit/stagecraft.h"
#include "games/counting/number_line_up/board_colors.h"
#include "games/counting/number_line_up/line_object.h"

namespace HalvoGameCommon::NumberLineUp
{

using namespace Stagecraft;

constexpr int kDimmed = 102;

bool NumberButton::init(int digit, int digitCount)
{
    number = digit;
    digitCount_ = digitCount;
    disc_ = addSprite(this, "img_play_btn_circle.png");
    disc_->setName("digit" + std::to_string(digit));
    label_ = place(disc_, createCaption(std::to_string(digit), 160, {255, 255, 247}), getMiddle(disc_));
    setVisible(false);
    return true;
}

void NumberButton::popUp()
{
    // Undoes what the last stroke left, since fade changes the disc's colour and opacity and
    // select dims the label.
    isSelected = false;
    line->reset();
    disc_->setColor(getColors(digitCount_).main);
    disc_->setOpacity(255);
    label_->setOpacity(255);
    setScale(0);
    setVisible(true);
    runSteps(this, {easeScale(0.18f, 1.16f), easeScale(0.08f, 1)});
}

void NumberButton::bounce(Vec2 direction, float sign)
{
    Vec2 way = direction.normalized() * sign;
    // A nudge may cut into an earlier one, so the disc goes back to rest first. Only the disc
    // moves; the button keeps the position that its neighbours measure from.
    disc_->stopAllActions();
    disc_->setPosition({});
    disc_->setScale(1);
    if (direction == Vec2()) return;
    runSteps(disc_, {easeMove(0.12f, way * 30), easeMove(0.18f, way * -20), easeMove(0.12f, way * 10),
                     easeMove(0.12f, way * -5), easeMove(0.06f, {})});
}

void NumberButton::select(const NumberButton* predecessor)
{
    isSelected = true;
    label_->setOpacity(kDimmed);
    bounce(predecessor ? getPosition() - predecessor->getPosition() : Vec2(), 1);
    if (!predecessor) runSteps(disc_, {easeScale(0.2f, 1.2f), easeScale(0.2f, 1)});
}

void NumberButton::unselect()
{
    isSelected = false;
    label_->setOpacity(255);
    bounce(line->getEnd(), -1);
}

void NumberButton::fade()
{
    disc_->setOpacity(0);
    disc_->runAction(ease::sineOut(act::tintTo(0.2f, getColors(digitCount_).pale)));
}

} // namespace HalvoGameCommon::NumberLineUp
