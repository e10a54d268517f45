/*
 * Ties the box's ground to its state: white while enabled, transparent while not, whatever frame
 * colour is given.
 */
#include "gamekit/input/answer_box.h"

#include "ui/palette.h"

void AnswerBox::setEnabled(bool enabled)
{
    // The fourth number is alpha: 64 of 255 leaves a quarter of the frame's opacity.
    constexpr Color kDark = palette::ink, kFaint{65, 64, 62, 64};
    setEnabled(enabled, enabled ? kDark : kFaint);
}

void AnswerBox::setEnabled(bool enabled, Color frameColor)
{
    HalvoAnswerBox::setEnabled(enabled, frameColor);
    setBackgroundColor(enabled ? Color::white : Color::transparent);
}
