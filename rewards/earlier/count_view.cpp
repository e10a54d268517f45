/*
 * Shows a whole number as a row of digit pictures, and shifts the row after each change so that
 * its left end, middle or right end sits on the node's origin.
 */
#include "rewards/earlier/count_view.h"

#include "ui/place.h"
#include "ui/text/digit_row.h"

static constexpr float kOverlap = 0.1f;

bool CountView::init(CountViewAlign align)
{
    align_ = align;
    digits_ = place(this, DigitRow::create("", {"StarNumbers/img-number-", kOverlap}), {}, anchor::right);
    return true;
}

void CountView::setCount(int count)
{
    count_ = count;
    digits_->setString(count < 0 ? "" : std::to_string(count));
    // The row is anchored at its right end, so left alignment moves it right by its whole width:
    // three digits 50 wide advance 45 each, 135 in all, or 67.5 when centred.
    float advance = 0;
    for (const auto& digit : digits_->getChildren()) advance += digit->getContentSize().width * (1 - kOverlap);
    digits_->setPositionX(align_ == CountViewAlign::left     ? advance
                          : align_ == CountViewAlign::center ? advance / 2
                                                             : 0);
}

void CountView::setOpacityAll(int opacity)
{
    digits_->setOpacity(opacity);
}
