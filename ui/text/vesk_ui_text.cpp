#include "ui/text/vesk_ui_text.h"

#include "foundation/vesk_util.h"

VeskUIText* VeskUIText::create()
{
    return make<VeskUIText>();
}

VeskUIText* VeskUIText::create(const std::string& text, const std::string& fontName, int size)
{
    auto* widget = make<VeskUIText>(text, fontName, float(size));
    if (widget) widget->fontName_ = fontName;
    return widget;
}

VeskUIText* VeskUIText::createUITextToFitWidth(const std::string& text, float size, Size box, std::string fontName,
                                               Color color)
{
    if (fontName.find("NanumBarun") == std::string::npos && VeskUtil::hasUnicode(text)) fontName = "Helvetica";
    VeskUIText* widget = create(text, fontName, int(size));
    widget->setTextColor(color);
    float width = widget->getContentSize().width, room = 0.93f * box.width;
    widget->setFontSize(room < width ? size * room / width : size);
    return widget;
}

float VeskUIText::getDigitOffset(const std::string& text, const std::string& fontName, float size)
{
    bool slim = text == "1" || text == "11";
    return slim && fontName.find("OpenDyslexic") == std::string::npos ? size * 0.1f : 0;
}

void VeskUIText::setPositionForOffset(Vec2 position)
{
    setPosition(position - Vec2(offsetX_, 0));
}

void VeskUIText::setString(const std::string& text)
{
    Text::setString(text);
    Vec2 place = getPosition() + Vec2(offsetX_, 0);
    offsetX_ = hasSystemFont() ? 0 : getDigitOffset(text, fontName_, getFontSize());
    setPositionForOffset(place);
}
