#include "engine/widgets/text_field.h"

#include "engine/widgets/label_font.h"
#include "engine/widgets/typed_text.h"

namespace engine
{

TextField* TextField::create(const std::string& placeHolder, const std::string& fontName, float fontSize)
{
    return make<TextField>(placeHolder, fontName, fontSize);
}

TextField::~TextField()
{
    onEvent_ = nullptr;
    detachKeyboard();
}

bool TextField::init()
{
    return init("", "", 20);
}

bool TextField::init(const std::string& placeHolder, const std::string& fontName, float fontSize)
{
    if (!Widget::init()) return false;
    label_ = createLabel("", fontName, fontSize);
    addInternalChild(label_, kPictureZ);
    setTouchEnabled(true);
    setPlaceHolder(placeHolder);
    return true;
}

// --- Text

void TextField::setString(const std::string& text)
{
    text_ = text;
    show();
}

void TextField::setPlaceHolder(const std::string& text)
{
    placeHolder_ = text;
    show();
}

void TextField::setPlaceHolderColor(Color color)
{
    placeHolderColor_ = color;
    show();
}

void TextField::setTextColor(Color color)
{
    textColor_ = color;
    show();
}

void TextField::setFontSize(float size)
{
    label_->setFontSize(size);
    show();
}

void TextField::setPasswordEnabled(bool enabled)
{
    password_ = enabled;
    show();
}

void TextField::show()
{
    std::string text = isAttached() ? text_ + TextInput::getInstance()->getComposed() : text_;
    bool empty = text.empty();
    label_->setString(empty ? placeHolder_ : password_ ? maskPassword(text) : text);
    label_->setTextColor(empty ? placeHolderColor_ : textColor_);
    updateContentSize();
}

void TextField::fitPictures()
{
    if (label_) label_->setPosition(Vec2(getContentSize()) / 2);
}

// --- Keyboard

bool TextField::isAttached() const
{
    return TextInput::getInstance()->isAttached(this);
}

void TextField::attachKeyboard()
{
    if (isAttached()) return;
    TextInput::getInstance()->attach(this);
    send(Event::attached);
}

void TextField::detachKeyboard()
{
    TextInput::getInstance()->detach(this);
}

void TextField::onKeyboardDetached()
{
    send(Event::detached);
}

void TextField::onReturnPressed()
{
    detachKeyboard();
}

void TextField::onTextInserted(const std::string& utf8)
{
    std::string line = keepOneLine(utf8);
    if (line.empty()) return;
    setString(text_ + line);
    send(Event::inserted);
}

void TextField::onDeleteBackward()
{
    if (text_.empty()) return;
    setString(withoutLastCharacter(text_));
    send(Event::deleted);
}

void TextField::send(Event event)
{
    if (!onEvent_) return;
    Ref<TextField> keep(this);
    auto listener = onEvent_;
    listener(this, event);
}

void TextField::onExit()
{
    detachKeyboard();
    Widget::onExit();
}

// --- Touches

bool TextField::hitTest(Vec2 worldPoint) const
{
    if (!hasTouchArea_) return Widget::hitTest(worldPoint);
    auto [x, y] = getAnchorPoint();
    Vec2 origin(x * (getContentSize().width - touchSize_.width), y * (getContentSize().height - touchSize_.height));
    return Rect(origin, touchSize_).contains(convertToNodeSpace(worldPoint));
}

bool TextField::onTouchBegan(Touch* touch)
{
    bool hit = Widget::onTouchBegan(touch);
    if (hit)
        attachKeyboard();
    else
        detachKeyboard();
    return hit;
}

} // namespace engine
