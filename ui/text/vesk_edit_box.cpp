#include "ui/text/vesk_edit_box.h"

#include <algorithm>

#include "engine/base/utf8.h"
#include "foundation/vesk_util.h"
#include "ui/buttons/picture_button.h"
#include "ui/text/escape_braces.h"
#include "ui/text/line_label.h"

static constexpr float kRoomAroundText = 40, kWrongMarkX = -50;

VeskEditBox* VeskEditBox::create()
{
    return make<VeskEditBox>();
}

VeskEditBox::~VeskEditBox()
{
    if (editBox_) editBox_->setDelegate(nullptr);
}

bool VeskEditBox::initWithInfo(const std::string& placeholder, const Property& property)
{
    property_ = property;
    if (property_.activeImage.empty()) property_.activeImage = property_.normalImage;
    placeholderText_ = placeholder;

    background_ = NineSlice::create(property_.normalImage);
    background_->setAnchorPoint({0, 0});
    addChild(background_);
    setFixSize();
    Size size = background_->getContentSize();
    setContentSize(size);
    auto* area = VeskPushButton::create();
    area->drawWithBlank(
        size, [this](const std::string&) { focus(); }, false);
    background_->addChild(area);

    createEditBox();
    labelProperty_.fontName = property_.fontName;
    labelProperty_.fontSize = property_.fontSize;
    labelProperty_.size = size * property_.textWidthRatio;
    labelProperty_.shrinkToFit = true;
    labelProperty_.textColor = property_.placeholderColor;
    placeholder_ = addLabel(placeholder);
    manualLabel_ = addLabel("");
    placeTexts();

    wrongMark_ = Sprite::create("ui/edit_wrong_mark.png");
    wrongMark_->setPosition(kWrongMarkX, size.height / 2);
    addChild(wrongMark_);
    setActive(false);
    return true;
}

void VeskEditBox::createEditBox()
{
    Size size = getContentSize();
    float width = size.width * property_.textWidthRatio - float(property_.textInset);
    editBox_ = EditBox::create({width, property_.fontSize + kRoomAroundText}, "spacer.png");
    editBox_->setDelegate(this);
    editBox_->setFont(property_.fontName, int(property_.fontSize));
    editBox_->setReturnKey(EditBox::ReturnKey::next);
    background_->addChild(editBox_);
    setTextEnabled();
}

VeskLabelV2* VeskEditBox::addLabel(const std::string& text)
{
    auto* label = createLabel(text, labelProperty_);
    background_->addChild(label);
    return label;
}

void VeskEditBox::placeTexts()
{
    editBox_->setTextHorizontalAlignment(Align(property_.textHAlignment));
    Size size = getContentSize();
    float width = editBox_->getContentSize().width, inset = float(property_.textInset);
    float left = size.width * (1 - property_.textWidthRatio) / 2 + inset;
    editBox_->setPosition(left + width / 2, size.height / 2);
    float share = float(property_.textHAlignment) / 2;
    for (Node* label : {placeholder_, manualLabel_}) {
        label->setAnchorPoint({share, 0.5f});
        label->setPosition(left + width * share, size.height / 2);
    }
}

void VeskEditBox::setFixSize()
{
    Size size = background_->getOriginalSize();
    if (property_.width) size.width = float(property_.width);
    if (property_.height) size.height = float(property_.height);
    background_->setContentSize(size);
}

void VeskEditBox::cleanup()
{
    returnTarget_ = nullptr;
    Node::cleanup();
}

// --- States

void VeskEditBox::showState(const std::string& image, Color color)
{
    background_->setPicture(image);
    setFixSize();
    editBox_->setFontColor(color);
    labelProperty_.textColor = color;
    manualLabel_->setTextColor(color);
}

void VeskEditBox::setActive(bool active)
{
    if (cover_) {
        cover_->removeFromParent();
        cover_ = nullptr;
        placeholder_->setTextColor(property_.placeholderColor);
    }
    active_ = active;
    if (auto callback = wrongCallback) callback(false);
    wrongMark_->setVisible(false);
    if (active) {
        showState(property_.activeImage, property_.activeTextColor);
        placeholder_->setVisible(false);
        editBox_->setVisible(true);
        manualLabel_->setVisible(false);
    } else {
        showState(property_.normalImage, property_.textColor);
        if (getString().empty()) placeholder_->setVisible(true);
        setManualLabel();
    }
}

void VeskEditBox::setWrong()
{
    if (property_.wrongImage.empty()) return;
    if (auto callback = wrongCallback) callback(true);
    showState(property_.wrongImage, property_.wrongTextColor);
    wrongMark_->setVisible(true);
}

void VeskEditBox::setEnable(bool enabled)
{
    if (property_.disabledImage.empty()) return;
    if (enabled) return setActive(false);
    editBox_->closeKeyboard();
    showState(property_.disabledImage, property_.disabledTextColor);
    placeholder_->setTextColor(property_.disabledTextColor);
    if (cover_) return;
    cover_ = createTouchArea(getContentSize());
    addChild(cover_);
}

// --- Text

std::string VeskEditBox::getString() const
{
    return VeskUtil::trim(editBox_->getText());
}

void VeskEditBox::setString(const std::string& text)
{
    acceptedText_ = text;
    editBox_->setText(text);
    placeholder_->setVisible(false);
    setManualLabel();
}

float VeskEditBox::getStringWidth() const
{
    std::string text = getString();
    auto* label = createLabel(text.empty() ? placeholderText_ : escapeBraces(text), labelProperty_);
    return label->getContentSize().width * label->getScale();
}

void VeskEditBox::setManualLabel()
{
    if (!property_.manualLabel) return;
    std::string text = getString();
    manualLabel_->drawWithProperty(escapeBraces(text), labelProperty_);
    manualLabel_->setVisible(!text.empty());
    editBox_->setVisible(text.empty());
}

void VeskEditBox::setTextEnabled()
{
    editBox_->setInputFlag(EditBox::InputFlag::sensitive);
    editBox_->setInputMode(EditBox::InputMode::singleLine);
}

void VeskEditBox::setPasswordEnabled()
{
    property_.manualLabel = false; // it would show the password
    editBox_->setInputFlag(EditBox::InputFlag::password);
    editBox_->setInputMode(EditBox::InputMode::singleLine);
}

void VeskEditBox::setEmailEnabled()
{
    emailMode_ = true;
    editBox_->setInputFlag(EditBox::InputFlag::sensitive);
    editBox_->setInputMode(EditBox::InputMode::email);
}

void VeskEditBox::setNumericEnabled()
{
    editBox_->setInputFlag(EditBox::InputFlag::sensitive);
    editBox_->setInputMode(EditBox::InputMode::numeric);
}

void VeskEditBox::setPhoneEnabled()
{
    editBox_->setInputFlag(EditBox::InputFlag::sensitive);
    editBox_->setInputMode(EditBox::InputMode::phone);
}

void VeskEditBox::setTextHorizontalAlignment(int alignment)
{
    property_.textHAlignment = std::clamp(alignment, 0, 2);
    if (editBox_) placeTexts();
}

// --- Keyboard

void VeskEditBox::focus()
{
    setActive(true);
    editBox_->openKeyboard();
}

void VeskEditBox::tellActive(bool active)
{
    if (auto callback = activeCallback) callback(active);
}

void VeskEditBox::editBoxEditingDidBegin(EditBox*)
{
    Ref<VeskEditBox> keep(this);
    setActive(true);
    tellActive(true);
}

void VeskEditBox::editBoxTextChanged(EditBox*, const std::string& text)
{
    if (property_.maxLength >= 1 && int(VeskLabelV2::splitCharsUTF8(text).size()) > property_.maxLength) {
        // A letter without room for its vowel sign goes, too.
        acceptedText_.resize(std::min(acceptedText_.size(), findLetterStart(text, acceptedText_.size())));
        editBox_->setText(acceptedText_);
    } else {
        acceptedText_ = text;
    }
    if (emailMode_) editBox_->setText(VeskUtil::stringToLower(editBox_->getText()));
    if (auto callback = textChangedCallback) callback(editBox_->getText());
}

void VeskEditBox::editBoxEditingDidEnd(EditBox*)
{
    Ref<VeskEditBox> keep(this);
    setActive(!getString().empty());
    setManualLabel();
    tellActive(false);
}

void VeskEditBox::editBoxReturn(EditBox*)
{
    VeskEditBox* next = returnTarget_;
    if (!next || next->active_ || next->cover_) return;
    if (!getString().empty() && next->getString().empty()) next->focus();
}
