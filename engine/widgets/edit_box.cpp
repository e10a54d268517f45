#include "engine/widgets/edit_box.h"

#include <algorithm>
#include <cmath>

#include "engine/base/utf8.h"
#include "engine/drawing/reading_order.h"
#include "engine/drawing/renderer.h"
#include "engine/widgets/label_font.h"
#include "engine/widgets/typed_text.h"

namespace engine
{

static constexpr float kCursorWidth = 4, kCursorGap = 2, kBlinkSeconds = 1;

EditBox* EditBox::create(Size size, const std::string& background)
{
    return make<EditBox>(size, background);
}

EditBox::~EditBox()
{
    delegate_ = nullptr;
    closeKeyboard();
}

bool EditBox::init(Size size, const std::string& background)
{
    if (!Widget::init()) return false;
    setIgnoreContentAdaptWithSize(false);
    setTouchEnabled(true);
    background_ = NineSlice::create(background);
    label_ = createLabel("", "", 20);
    label_->setTextColor(Color::black);
    cursor_ = ColorLayer::create(Color::black, {kCursorWidth, 20});
    cursor_->setVisible(false);
    addInternalChild(background_, kPictureZ);
    addInternalChild(label_, kTitleZ);
    addInternalChild(cursor_, kTitleZ);
    setContentSize(size);
    return true;
}

// --- Text

void EditBox::setText(const std::string& text)
{
    text_ = text;
    show();
}

void EditBox::setFont(const std::string& fontName, int size)
{
    engine::setFont(*label_, fontName, float(size));
    fitPictures();
}

void EditBox::setFontColor(Color color)
{
    label_->setTextColor(color);
    cursor_->setColor(color);
}

void EditBox::setTextHorizontalAlignment(Align align)
{
    align_ = align;
    fitPictures();
}

void EditBox::setInputFlag(InputFlag flag)
{
    flag_ = flag;
    show();
}

void EditBox::show()
{
    std::string text = editing_ ? text_ + TextInput::getInstance()->getComposed() : text_;
    label_->setString(flag_ == InputFlag::password ? maskPassword(text) : text);
    blink_ = 0;
    fitPictures();
}

// Where the next letter goes: left of those at the end that are written from the right.
static float measureToEnd(Label* label)
{
    const std::string text = label->getString();
    std::u32string characters = toUtf32(text);
    std::vector<int8_t> levels = findReadingLevels(characters);
    while (!levels.empty() && levels.back() > 0) {
        levels.pop_back();
        characters.pop_back();
    }
    label->setString(toUtf8(characters));
    float width = label->getContentSize().width;
    label->setString(text);
    return width;
}

// A text that is too long shows its end while it is being typed, and shrinks when it has been.
void EditBox::fitPictures()
{
    if (!cursor_) return;
    auto [width, height] = getContentSize();
    background_->setContentSize({width, height});
    background_->setPosition(width / 2, height / 2);

    float text = label_->getContentSize().width, spare = width - text - kCursorGap - kCursorWidth;
    float end = editing_ ? measureToEnd(label_) : text;
    float left = 0;
    if (spare < 0)
        left = editing_ ? std::min(spare + (text - end), 0.f) : 0;
    else if (align_ != Align::left)
        left = align_ == Align::center ? (width - text) / 2 : width - text;
    label_->setScale(spare < 0 && !editing_ ? std::max(0.f, text + spare) / std::max(1.f, text) : 1);
    label_->setAnchorPoint({0, 0.5f});
    label_->setPosition(left, height / 2);
    cursor_->setContentSize({kCursorWidth, label_->getFontSize()});
    float cursor = end < text ? left + end - kCursorGap - kCursorWidth : left + end + kCursorGap;
    cursor_->setPosition(std::min(cursor, width - kCursorWidth), (height - label_->getFontSize()) / 2);
}

void EditBox::visit(Renderer& renderer, const Affine& parentToWorld)
{
    bool fits = label_->getBoundingBox().size.width <= getContentSize().width;
    if (fits || !isVisible()) return Widget::visit(renderer, parentToWorld);
    renderer.pushClipRect({Vec2(), getContentSize()}, parentToWorld * getNodeToParentTransform());
    Widget::visit(renderer, parentToWorld);
    renderer.popClipRect();
}

void EditBox::update(float seconds)
{
    blink_ = std::fmod(blink_ + seconds, kBlinkSeconds);
    cursor_->setVisible(blink_ < kBlinkSeconds / 2);
}

// --- Keyboard

void EditBox::openKeyboard()
{
    if (editing_) return;
    TextInput::getInstance()->attach(this);
    editing_ = true;
    show();
    scheduleUpdate();
    if (delegate_) delegate_->editBoxEditingDidBegin(this);
}

void EditBox::closeKeyboard()
{
    TextInput::getInstance()->detach(this);
}

void EditBox::onKeyboardDetached()
{
    editing_ = false;
    unscheduleUpdate();
    cursor_->setVisible(false);
    fitPictures();
    if (delegate_) delegate_->editBoxEditingDidEnd(this);
}

void EditBox::onReturnPressed()
{
    Ref<EditBox> keep(this);
    closeKeyboard();
    if (delegate_) delegate_->editBoxReturn(this);
}

void EditBox::onTextInserted(const std::string& utf8)
{
    std::string line = keepOneLine(utf8);
    if (mode_ == InputMode::numeric) line = keepDigits(toHalfWidth(line));
    if (mode_ == InputMode::phone) line = withoutGaps(toHalfWidth(line));
    if (!line.empty()) change(text_ + line);
}

void EditBox::onDeleteBackward()
{
    if (!text_.empty()) change(withoutLastCharacter(text_));
}

void EditBox::change(const std::string& text)
{
    setText(text);
    if (!delegate_) return;
    Ref<EditBox> keep(this);
    delegate_->editBoxTextChanged(this, text);
}

void EditBox::onExit()
{
    closeKeyboard();
    Widget::onExit();
}

// --- Touches

bool EditBox::onTouchBegan(Touch* touch)
{
    bool hit = Widget::onTouchBegan(touch);
    if (!hit) closeKeyboard();
    return hit;
}

void EditBox::onTouchEnded(Touch* touch)
{
    bool tapped = isHighlighted();
    Widget::onTouchEnded(touch);
    if (tapped && !editing_ && isRunning()) openKeyboard();
}

} // namespace engine
