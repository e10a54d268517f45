#include "ui/text/line_label.h"

#include "foundation/vesk_font_manager.h"

VeskLabelV2::Property getLineStyle(float fontSize, Color color, float width, const std::string& font)
{
    VeskLabelV2::Property style;
    style.fontName = font.empty() ? VeskFontManager::getInstance()->getVeskFontName() : font;
    style.fontSize = fontSize;
    style.textColor = color;
    style.size = {width, 0};
    style.shrinkToFit = width > 0;
    return style;
}

VeskLabelV2* createLineLabel(const std::string& text, float fontSize, Color color, float width, const std::string& font)
{
    return createLabel(text, getLineStyle(fontSize, color, width, font));
}

VeskLabelV2* createLabel(const std::string& text, const VeskLabelV2::Property& style)
{
    auto* label = VeskLabelV2::create();
    label->drawWithProperty(text, style);
    return label;
}
