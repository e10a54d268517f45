/*
 * Opens the small keypad by turning a Direction into the base class's value by its position in
 * kDirections, so both must keep one order.
 */
#include "gamekit/earlier/answer_floating_pad.h"

AnswerFloatingPad* AnswerFloatingPad::create(Size area)
{
    auto* pad = make<AnswerFloatingPad>();
    pad->setContentSize(area);
    return pad;
}

void AnswerFloatingPad::show(Rect target, Rect bounds, Direction direction)
{
    static constexpr HalvoNumberPadMini::Direction kDirections[] = {BELOW_OR_ABOVE, ABOVE, BELOW, RIGHT, LEFT};
    HalvoNumberPadMini::show(target, bounds, kDirections[direction]);
}
