#include "ui/buttons/vesk_switch_button.h"

#include "engine/drawing/nine_slice.h"
#include "ui/text/vesk_label.h"

VeskSwitchButton* VeskSwitchButton::create(const std::string& offImage, const std::string& onImage,
                                           PictureSource source)
{
    return make<VeskSwitchButton>(offImage, onImage, source);
}

bool VeskSwitchButton::init(const std::string& offImage, const std::string& onImage, PictureSource source)
{
    if (!init()) return false;
    setTouchEnabled(true);
    loadTextures(offImage, onImage, source);
    return true;
}

// --- Pictures

void VeskSwitchButton::createPictures()
{
    for (auto& picture : pictures_) {
        picture = NineSlice::create();
        addInternalChild(picture, kPictureZ);
    }
    showState();
}

void VeskSwitchButton::loadTextures(const std::string& offImage, const std::string& onImage, PictureSource source)
{
    loadNormalTexture(offImage, source);
    loadSelectedTexture(onImage, source);
}

void VeskSwitchButton::loadNormalTexture(const std::string& image, PictureSource source)
{
    load(OFF, image, source);
    updateContentSize();
}

void VeskSwitchButton::loadSelectedTexture(const std::string& image, PictureSource source)
{
    load(ON, image, source);
}

void VeskSwitchButton::load(EventType state, const std::string& image, PictureSource source)
{
    if (!image.empty()) setPicture(*pictures_[state], image, source);
    fitPictures();
}

Size VeskSwitchButton::getPictureSize() const
{
    return pictures_[OFF]->getContentSize();
}

void VeskSwitchButton::fitPictures()
{
    for (auto& picture : pictures_) picture->setPosition(Vec2(getContentSize()) / 2);
    updateTitleLocation();
}

// --- State

void VeskSwitchButton::setSelected(bool selected)
{
    if (selected == selected_) return;
    selected_ = selected;
    showState();
}

void VeskSwitchButton::showState()
{
    pictures_[OFF]->setVisible(!selected_);
    pictures_[ON]->setVisible(selected_);

    const Title& title = titles_[selected_];
    if (title_) title_->removeFromParent();
    title_ = nullptr;
    if (title.text.empty()) return;
    title_ = VeskLabel::createLabelToFitWidth(title.text, fontSize_, titleBox_, fontName_, title.color);
    addInternalChild(title_, kTitleZ);
    updateTitleLocation();
}

void VeskSwitchButton::onTouchEnded(Touch* touch)
{
    Ref<VeskSwitchButton> keep(this);
    bool flips = !hasGivenUpTouch();
    if (flips) setSelected(!selected_);
    Widget::onTouchEnded(touch);
    if (flips) dispatchSelectChangedEvent(selected_);
}

void VeskSwitchButton::addEventListener(std::function<void(VeskSwitchButton*, EventType)> listener)
{
    listener_ = std::move(listener);
}

void VeskSwitchButton::dispatchSelectChangedEvent(bool selected)
{
    auto listener = listener_;
    if (listener) listener(this, selected ? ON : OFF);
}

// --- Title

void VeskSwitchButton::setTitle(const std::string& offTitle, const std::string& onTitle, float fontSize, Size box,
                                const std::string& fontName, Color offColor, Color onColor)
{
    titles_[OFF].text = offTitle;
    titles_[OFF].color = offColor;
    titles_[ON].text = onTitle;
    titles_[ON].color = onColor;
    fontSize_ = fontSize;
    titleBox_ = box;
    fontName_ = fontName;
    showState();
}

void VeskSwitchButton::setTitleOffset(Vec2 offOffset, Vec2 onOffset)
{
    titles_[OFF].offset = offOffset;
    titles_[ON].offset = onOffset;
    updateTitleLocation();
}

void VeskSwitchButton::updateTitleLocation()
{
    if (title_) title_->setPosition(Vec2(getContentSize()) / 2 + titles_[selected_].offset);
}
