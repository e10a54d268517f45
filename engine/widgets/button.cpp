#include "engine/widgets/button.h"

#include "engine/widgets/label_font.h"

namespace engine
{

Button* Button::create(const std::string& normal, const std::string& pressed, const std::string& disabled,
                       PictureSource source)
{
    return make<Button>(normal, pressed, disabled, source);
}

Button::Button() = default;
Button::~Button() = default;

bool Button::init()
{
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    return true;
}

bool Button::init(const std::string& normal, const std::string& pressed, const std::string& disabled,
                  PictureSource source)
{
    if (!init()) return false;
    loadTextures(normal, pressed, disabled, source);
    return true;
}

// --- Pictures

void Button::loadTextures(const std::string& normal, const std::string& pressed, const std::string& disabled,
                          PictureSource source)
{
    loadTextureNormal(normal, source);
    loadTexturePressed(pressed, source);
    loadTextureDisabled(disabled, source);
}

void Button::loadTextureNormal(const std::string& file, PictureSource source)
{
    load(normal, file, source);
    updateContentSize();
}

void Button::loadTexturePressed(const std::string& file, PictureSource source)
{
    load(pressed, file, source);
}

void Button::loadTextureDisabled(const std::string& file, PictureSource source)
{
    load(disabled, file, source);
}

void Button::load(State state, const std::string& file, PictureSource source)
{
    auto& picture = pictures_[state];
    if (file.empty() || (state != normal && !hasPicture(file, source))) {
        if (!picture) return;
        removeInternalChild(picture);
        picture = nullptr;
    } else {
        if (!picture) {
            picture = NineSlice::create();
            addInternalChild(picture, kPictureZ);
        }
        setPicture(*picture, file, source);
    }
    fitPictures();
    show(shown_);
}

void Button::setScale9Enabled(bool enabled)
{
    if (scale9_ == enabled) return;
    scale9_ = enabled;
    setIgnoreContentAdaptWithSize(!enabled);
    fitPictures();
}

void Button::setInsets(State state, const Rect& insets)
{
    insets_[state] = insets;
    fitPictures();
}

void Button::setCapInsets(const Rect& insets)
{
    for (State state : {normal, pressed, disabled}) setInsets(state, insets);
}

Size Button::getPictureSize() const
{
    if (pictures_[normal]) return pictures_[normal]->getOriginalSize();
    return title_ && !title_->getString().empty() ? title_->getContentSize() : getContentSize();
}

void Button::onSizeChanged()
{
    Widget::onSizeChanged();
    updateTitlePlace();
}

void Button::fitPictures()
{
    for (State state : {normal, pressed, disabled}) {
        auto& picture = pictures_[state];
        if (!picture) continue;
        picture->setInsets(scale9_ ? insets_[state] : Rect(Vec2(), picture->getOriginalSize()));
        picture->setContentSize(getContentSize());
        picture->setPosition(Vec2(getContentSize()) / 2);
    }
}

// --- States

void Button::show(State state)
{
    shown_ = state;
    State drawn = pictures_[state] ? state : normal;
    for (State each : {normal, pressed, disabled})
        if (pictures_[each]) pictures_[each]->setVisible(each == drawn);
    if (pictures_[drawn]) pictures_[drawn]->setScale(state == pressed ? 1 + zoom_ : 1);
}

void Button::setShowPressed(bool pressed)
{
    if (pressed)
        onPressStateChangedToPressed();
    else
        onPressStateChangedToNormal();
}

void Button::onPressStateChangedToNormal()
{
    show(normal);
}

void Button::onPressStateChangedToPressed()
{
    show(pressed);
}

void Button::onPressStateChangedToDisabled()
{
    show(disabled);
}

// --- Title

Label* Button::getTitleRenderer()
{
    if (!title_) setTitleLabel(Label::createWithSystemFont("", "", 20));
    return title_;
}

void Button::setTitleLabel(Label* label)
{
    Ref<Label> keep(label);
    if (title_) title_->removeFromParent();
    title_ = label;
    if (!label) return;
    label->setAnchorPoint({0.5f, 0.5f});
    addInternalChild(label, kTitleZ);
    fitTitle();
}

void Button::fitTitle()
{
    if (!pictures_[normal]) updateContentSize();
    updateTitlePlace();
}

void Button::updateTitlePlace()
{
    if (title_) title_->setPosition(Vec2(getContentSize()) / 2);
}

void Button::setTitleText(const std::string& text)
{
    if (text == getTitleText()) return;
    getTitleRenderer()->setString(text);
    fitTitle();
}

std::string Button::getTitleText() const
{
    return title_ ? title_->getString() : "";
}

void Button::setTitleFontName(const std::string& fontName)
{
    setFont(*getTitleRenderer(), fontName, getTitleFontSize());
    fitTitle();
}

void Button::setTitleFontSize(float size)
{
    getTitleRenderer()->setFontSize(size);
    fitTitle();
}

float Button::getTitleFontSize() const
{
    return title_ ? title_->getFontSize() : 0;
}

void Button::setTitleColor(Color color)
{
    getTitleRenderer()->setTextColor(color);
}

Color Button::getTitleColor() const
{
    return title_ ? title_->getTextColor() : Color();
}

} // namespace engine
