#include "rewards/monsters/pieces.h"

#include "foundation/vesk_font_manager.h"

namespace Monster
{

VeskLabelV2::Property getStyle(float fontSize, Color color, float width)
{
    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskFontName();
    style.fontSize = fontSize;
    style.textColor = color;
    style.size = {width, 0};
    style.shrinkToFit = width > 0;
    return style;
}

VeskLabelV2* createLabel(const std::string& text, const VeskLabelV2::Property& style)
{
    auto* label = VeskLabelV2::create();
    label->drawWithProperty(text, style);
    return label;
}

} // namespace Monster
