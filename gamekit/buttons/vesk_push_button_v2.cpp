#include "gamekit/buttons/vesk_push_button_v2.h"

#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon
{

VeskPushButtonV2* VeskPushButtonV2::create()
{
    return make<VeskPushButtonV2>();
}

void VeskPushButtonV2::setText(const std::string& text, float fontSize, const std::string& fontName, Color color,
                               Size size)
{
    property_.fontSize = fontSize;
    property_.fontName = fontName;
    property_.fontColor = color;
    property_.buttonSize = size;
    setTitleNode(createTitle(text));
}

Node* VeskPushButtonV2::createTitle(const std::string& title)
{
    return HalvoGameLabel::create(title, property_.fontSize, property_.fontName, property_.fontColor, {},
                                  {Align::center, VerticalAlign::center, false, false, 0.6f});
}

void VeskPushButtonV2::setTitleColor(Color color)
{
    static_cast<HalvoGameLabel*>(title_)->setTextColor(color);
}

std::string VeskPushButtonV2::getTitle() const
{
    return static_cast<HalvoGameLabel*>(title_)->getString();
}

Rect VeskPushButtonV2::getStretchingPart(Size image) const
{
    return {image.width * 0.2f, 0, image.width * 0.6f, image.height};
}

} // namespace HalvoGameCommon
