#include "ui/buttons/vesk_button_cc.h"

#include <algorithm>

#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"
#include "ui/text/vesk_ui_text.h"

// --- Creation

VeskButtonCC* VeskButtonCC::createButton()
{
    return make<VeskButtonCC>();
}

VeskButtonCC* VeskButtonCC::createImageButton(const std::string& image)
{
    auto* button = new VeskButtonCC;
    return finish(button, button->initImageButton(image));
}

VeskButtonCC* VeskButtonCC::createRoundedButton(Size size, Color color, float cornerRadius, bool clip)
{
    auto* button = new VeskButtonCC;
    return finish(button, button->initRoundedButton(size, color, cornerRadius, clip));
}

bool VeskButtonCC::initImageButton(const std::string& image)
{
    return Button::init(image, image, "", PictureSource::file);
}

bool VeskButtonCC::initRoundedButton(Size size, Color color, float cornerRadius, bool clip)
{
    if (!init()) return false;
    cornerRadius_ = cornerRadius == -1 ? size.height / 2 : std::max(0.f, cornerRadius);
    darkens_ = true;
    if (clip) addChild(RoundedRect::createClippingNode(size, cornerRadius_));
    addChild(RoundedRect::create(size, cornerRadius_, color), -3);
    setIgnoreContentAdaptWithSize(false);
    setContentSize(size);
    return true;
}

void VeskButtonCC::addInner(float margin, Color color)
{
    Size size = getContentSize();
    auto* inner =
        RoundedRect::create({size.width - 2 * margin, size.height - 2 * margin}, cornerRadius_ - margin, color);
    place(this, inner, Vec2(size) / 2, anchor::middle, -2);
}

// --- Title

float VeskButtonCC::fitTitleToWidth(const std::string& title, const std::string& fontName, float fontSize, Color color,
                                    float margin)
{
    setTitleText(title);
    setTitleFontName(fontName);
    setTitleFontSize(fontSize);
    setTitleColor(color.withAlpha(255));
    titleColor_ = getTitleColor();

    float width = getTitleRenderer()->getContentSize().width, room = getContentSize().width - 2 * margin;
    if (room >= width || room <= 0) return 1;
    setTitleFontSize(fontSize * room / width);
    return room / width;
}

void VeskButtonCC::setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                            float margin)
{
    bool systemFont = VeskUtil::hasUnicode(title) && LocalizationManager::getInstance()->getLanguageCode() != "ko";
    bool bold = fontName.find("Bold") != std::string::npos;
    std::string font = !systemFont ? fontName : bold ? "Helvetica Bold" : "Helvetica";
    float factor = fitTitleToWidth(title, font, fontSize, color, margin);
    digitOffset_ = systemFont ? 0 : VeskUIText::getDigitOffset(title, fontName, fontSize * factor);
    updateTitlePlace();
}

void VeskButtonCC::setTitleMultiline(const std::string& title, float fontSize, Size box, const std::string& fontName,
                                     Color color)
{
    setTitleRenderer(VeskLabel::createLabelMultiline(title, fontSize, box, fontName, color));
}

void VeskButtonCC::updateTitlePlace()
{
    if (getTitleText().empty()) return;
    getTitleRenderer()->setPosition(getMiddle(this) + titleOffset_ - Vec2(digitOffset_, 0));
}

void VeskButtonCC::setTitleOffset(Vec2 offset)
{
    titleOffset_ = offset;
    updateTitlePlace();
}

void VeskButtonCC::setTitleModeOffset(Vec2 normal, Vec2 pressed, Vec2 disabled)
{
    normalTitleOffset_ = normal;
    pressedTitleOffset_ = pressed;
    disabledTitleOffset_ = disabled;
    useTitleModeOffset_ = true;
}

void VeskButtonCC::setTitleHighlightColor(Color color)
{
    titleHighlightColor_ = color.withAlpha(255);
    useTitleHighlightColor_ = true;
}

void VeskButtonCC::drawUnderline()
{
    if (underline_) underline_->removeFromParent();
    underline_ = DrawNode::create();
    Label* title = getTitleRenderer();
    Vec2 place = title->getPosition(), half = getMiddle(title);
    underline_->drawLine(place - half, {place.x + half.x, place.y - half.y}, title->getTextColor());
    addChild(underline_);
}

// --- States

void VeskButtonCC::setDarkened(bool darkened)
{
    if (!darkened) {
        if (pressOverlay_) pressOverlay_->removeFromParent();
        return;
    }
    if (!darkens_) return;
    if (!pressOverlay_) pressOverlay_ = RoundedRect::create(getContentSize(), cornerRadius_, {0, 0, 0, 128});
    if (!pressOverlay_->getParent()) addChild(pressOverlay_);
}

void VeskButtonCC::setHighlightColor(Color)
{
    setDarkened(false);
    darkens_ = false;
}

void VeskButtonCC::applyOffset(Vec2 offset)
{
    if (useTitleModeOffset_) setTitleOffset(offset);
}

void VeskButtonCC::onPressStateChangedToNormal()
{
    Button::onPressStateChangedToNormal();
    setDarkened(false);
    if (useTitleHighlightColor_) setTitleColor(titleColor_);
    applyOffset(normalTitleOffset_);
}

void VeskButtonCC::onPressStateChangedToPressed()
{
    Button::onPressStateChangedToPressed();
    setDarkened(true);
    if (useTitleHighlightColor_) setTitleColor(titleHighlightColor_);
    applyOffset(pressedTitleOffset_);
}

void VeskButtonCC::onPressStateChangedToDisabled()
{
    Button::onPressStateChangedToDisabled();
    setDarkened(true);
    applyOffset(disabledTitleOffset_);
}

void VeskButtonCC::setSelected(bool selected)
{
    selected_ = selected;
    setShowPressed(selected);
    if (selectedBlock_) selectedBlock_(selected);
}

void VeskButtonCC::addPressedBlock(std::function<void()> block)
{
    if (!pressedBlock_)
        setTouchEventListener([this](Widget*, TouchEvent event) {
            auto pressed = pressedBlock_;
            if (event == TouchEvent::ended && pressed) pressed();
        });
    pressedBlock_ = std::move(block);
}
