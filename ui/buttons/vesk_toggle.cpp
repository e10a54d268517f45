#include "ui/buttons/vesk_toggle.h"

#include <algorithm>

#include "ui/text/vesk_label_v2.h"

VeskToggle* VeskToggle::create()
{
    return make<VeskToggle>();
}

void VeskToggle::drawWithProperty(const Property& property, std::function<void(bool)> callback)
{
    property_ = property;
    callback_ = std::move(callback);
    if (property_.onImage.empty()) property_.onImage = property_.offImage;
    if (property_.onFontColor == Color::transparent) property_.onFontColor = property_.offFontColor;
    setAnchorPoint({0.5f, 0.5f});
    if (!property_.offImage.empty()) {
        image_ = NineSlice::create(property_.offImage);
        addChild(image_);
        property_.toggleSize = image_->getContentSize();
    }
    setContentSize(property_.toggleSize);
    showState();
    listen();
}

void VeskToggle::setStatus(bool on)
{
    on_ = on;
    showState();
}

void VeskToggle::setPreferedSize(Size size)
{
    preferredSize_ = size;
    setContentSize(size);
    showState();
}

void VeskToggle::showState()
{
    Size size = getContentSize();
    if (image_) {
        image_->setPicture(on_ ? property_.onImage : property_.offImage);
        if (preferredSize_ != Size()) image_->setContentSize(preferredSize_);
        image_->setPosition(Vec2(image_->getContentSize()) / 2);
    }

    if (title_) title_->removeFromParent();
    title_ = nullptr;
    const std::string& text = on_ ? property_.onTitle : property_.offTitle;
    if (text.empty()) return;
    auto* title = VeskLabelV2::create();
    title->drawSimple(text, property_.fontName, on_ ? property_.onFontColor : property_.offFontColor, {},
                      property_.fontSize);
    float margin = size.width * (1 - property_.titleWidthRatio) / 2, width = title->getContentSize().width;
    float x[] = {margin, size.width / 2, size.width - margin};
    int alignment = std::clamp(on_ ? property_.onTitleAlignment : property_.offTitleAlignment, 0, 2);
    title->setAnchorPoint({float(alignment) / 2, 0.5f});
    title->setPosition(x[alignment], size.height / 2);
    if (property_.maxTitleWidth > 0 && width > 0)
        title->setScale(std::min(1.f, float(property_.maxTitleWidth) / width));
    title_ = title;
    addChild(title_);
}

void VeskToggle::tell(bool on)
{
    auto callback = callback_;
    if (callback) callback(on);
}

void VeskToggle::onTap()
{
    setStatus(!on_);
    tell(on_);
}

VeskRadio* VeskRadio::create()
{
    return make<VeskRadio>();
}

void VeskRadio::drawWithProperty(const Property& property, std::function<void(bool)> callback)
{
    VeskToggle::Property pictures;
    pictures.offImage = property.offImage;
    pictures.onImage = property.onImage;
    VeskToggle::drawWithProperty(pictures, std::move(callback));
}

void VeskRadio::onTap()
{
    tell(true);
    setStatus(true);
}
