#include "ui/buttons/vesk_push_button.h"

#include <algorithm>

#include "ui/text/line_label.h"
#include "ui/text/vesk_label_v2.h"

static const char* const kMovesWithFace = "extension";

VeskPushButton* VeskPushButton::create()
{
    return make<VeskPushButton>();
}

VeskPushButton::VeskPushButton()
{
    reach_ = 100;
}

void VeskPushButton::drawWithProperty(const std::string& title, const Property& property, Callback callback)
{
    property_ = property;
    callback_ = std::move(callback);
    if (property_.activeFontColor == Color::transparent) property_.activeFontColor = property_.fontColor;
    setAnchorPoint({0.5f, 0.5f});
    if (!property_.normalImage.empty()) {
        if (property_.activeImage.empty()) property_.activeImage = property_.normalImage;
        if (property_.disabledImage.empty()) property_.disabledImage = property_.normalImage;
        image_ = NineSlice::create();
        addChild(image_);
        showState();
        property_.buttonSize = image_->getContentSize();
    }
    setContentSize(property_.buttonSize);
    setTitleNode(createTitle(title));
    yields_ = !property_.swallowTouches;
    listen(property_.swallowTouches);
}

void VeskPushButton::drawWithBlank(Size areaSize, Callback callback, bool swallowTouches, bool tallArea)
{
    callback_ = std::move(callback);
    if (tallArea) {
        setPositionY(getPositionY() - areaSize.height);
        areaSize.height *= 3;
    }
    setContentSize(areaSize);
    yields_ = !swallowTouches;
    listen(swallowTouches);
}

// --- Title

Node* VeskPushButton::createTitle(const std::string& title)
{
    VeskLabelV2::Property property;
    property.fontName = property_.fontName;
    property.fontSize = property_.fontSize;
    property.textColor = property_.fontColor;
    property.alignment = 1;
    return createLabel(title, property);
}

void VeskPushButton::setTitleColor(Color color)
{
    static_cast<VeskLabelV2*>(title_)->setTextColor(color);
}

std::string VeskPushButton::getTitle() const
{
    return static_cast<VeskLabelV2*>(title_)->getString();
}

void VeskPushButton::setTitle(const std::string& title)
{
    setTitleNode(createTitle(title));
    showState();
}

void VeskPushButton::setTitleNode(Node* title)
{
    if (title_) title_->removeFromParent();
    title_ = title;
    title_->setAnchorPoint({0.5f, 0.5f});
    placeTitle();
    addChild(title_, 0, kMovesWithFace);
}

void VeskPushButton::placeTitle()
{
    Size size = getContentSize();
    float depth = property_.pressDepth, width = title_->getContentSize().width;
    title_->setPosition(size.width / 2, (size.height + depth) / 2 - (active_ ? depth : 0));
    title_->setScale(width > 0 ? std::min(1.f, property_.titleWidthRatio * size.width / width) : 1);
}

// --- States

Rect VeskPushButton::getStretchingPart(Size image) const
{
    return {image.width * 0.45f, image.height * 0.45f, image.width * 0.1f, image.height * 0.1f};
}

void VeskPushButton::showState()
{
    if (title_)
        setTitleColor(!enabled_ ? property_.disabledFontColor
                      : active_ ? property_.activeFontColor
                                : property_.fontColor);
    if (!image_) return;
    image_->setPicture(!enabled_ ? property_.disabledImage : active_ ? property_.activeImage : property_.normalImage);
    Size size = image_->getOriginalSize();
    image_->setInsets(getStretchingPart(size));
    if (property_.preferredWidth) size.width = float(property_.preferredWidth);
    if (property_.preferredHeight) size.height = float(property_.preferredHeight);
    image_->setContentSize(size);
    image_->setPosition(Vec2(size) / 2);
}

void VeskPushButton::setActive(bool active)
{
    if (!enabled_ || active == active_) return;
    active_ = active;
    showState();
    float lift = active ? -property_.pressDepth : property_.pressDepth;
    for (auto& child : getChildren())
        if (child->getName() == kMovesWithFace) child->setPositionY(child->getPositionY() + lift);
}

void VeskPushButton::setEnable(bool enabled)
{
    if (!enabled) giveUpTouch();
    setActive(false);
    enabled_ = enabled;
    showState();
}

void VeskPushButton::setPreferedSize(Size size)
{
    property_.preferredWidth = int(size.width);
    property_.preferredHeight = int(size.height);
    showState();
    setContentSize(image_ ? image_->getContentSize() : size);
    if (title_) placeTitle();
}

// --- Touches

void VeskPushButton::onPress()
{
    setActive(true);
    if (pressBeganBlock) pressBeganBlock();
}

void VeskPushButton::onRelease()
{
    setActive(false);
    if (pressEndedBlock) pressEndedBlock();
}

void VeskPushButton::onTap()
{
    auto callback = callback_;
    if (callback) callback(title_ ? getTitle() : "");
}
