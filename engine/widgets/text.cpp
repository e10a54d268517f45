#include "engine/widgets/text.h"

#include "engine/widgets/label_font.h"

namespace engine
{

Text* Text::create(const std::string& text, const std::string& fontName, float fontSize)
{
    return make<Text>(text, fontName, fontSize);
}

bool Text::init()
{
    return init("", "", 20);
}

bool Text::init(const std::string& text, const std::string& fontName, float fontSize)
{
    if (!Widget::init()) return false;
    label_ = createLabel(text, fontName, fontSize);
    addInternalChild(label_, kPictureZ);
    updateContentSize();
    return true;
}

void Text::setString(const std::string& text)
{
    label_->setString(text);
    updateContentSize();
}

void Text::setFontSize(float size)
{
    label_->setFontSize(size);
    updateContentSize();
}

void Text::fitPictures()
{
    if (label_) label_->setPosition(Vec2(getContentSize()) / 2);
}

} // namespace engine
