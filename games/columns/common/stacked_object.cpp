/*
 * Keeps a number and the box drawn for it in step, with the node sized to its box.
 */
#include "games/columns/common/stacked_object.h"

namespace HalvoGameCommon::StackedOperation
{

bool StackedObject::init(int number, BoxColor color, bool single)
{
    setAnchorPoint({1, 0});
    setCascadeOpacity(true);
    setNumber(number, color, single);
    return true;
}

void StackedObject::setNumber(int number, BoxColor color, bool single)
{
    number_ = number;
    // The box is replaced, so its state and any pointer from getBox() are lost; callers set the
    // state again.
    if (box_) box_->removeFromParent();
    box_ = StackedOperationBox::create(std::to_string(number), color, single);
    box_->setAnchorPoint({0.5f, 0.5f});
    addChild(box_);
    fitBox();
}

void StackedObject::resizeBox(float cell)
{
    box_->setBoxSize(cell);
    fitBox();
}

void StackedObject::fitBox()
{
    setContentSize(box_->getContentSize());
    box_->setPosition(getContentSize() / 2);
}

} // namespace HalvoGameCommon::StackedOperation
