/*
 * Builds a slot that holds its answer and, when given an image, a background in its middle.
 * Without an image background_ stays null, so hovering changes nothing to see.
 */
#include "gamekit/dragging/vesk_slot.h"

namespace HalvoGameCommon
{

VeskSlot* VeskSlot::create(Size size, const std::string& answer, const std::string& backgroundImage, Type type)
{
    return make<VeskSlot>(size, answer, backgroundImage, type);
}

bool VeskSlot::init(Size size, const std::string& answer, const std::string& backgroundImage, Type type)
{
    answer_ = answer;
    type_ = type;
    setContentSize(size);
    setAnchorPoint({0.5f, 0.5f});
    if (backgroundImage.empty()) return true;
    background_ = NineSlice::createCentered(backgroundImage);
    background_->setPosition(Vec2(size) / 2);
    addChild(background_);
    return true;
}

void VeskSlot::setHovered(bool hovered)
{
    // A hovered hidesBackground slot hides its picture; leaving shows it again.
    if (background_) background_->setVisible(!hovered || type_ == Type::keepsBackground);
}

} // namespace HalvoGameCommon
