#include "gamekit/buttons/vesk_button_cc.h"

#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon
{

VeskButtonCC* VeskButtonCC::createButton()
{
    return make<VeskButtonCC>();
}

VeskButtonCC* VeskButtonCC::createImageButton(const std::string& image)
{
    auto* button = new VeskButtonCC;
    return finish(button, button->initImageButton(image));
}

VeskButtonCC* VeskButtonCC::createRoundedButton(Size size, Color color, float radius, bool clip)
{
    auto* button = new VeskButtonCC;
    return finish(button, button->initRoundedButton(size, color, radius, clip));
}

void VeskButtonCC::setTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                            float margin)
{
    fitTitleToWidth(title, fontName, fontSize, color, margin);
}

void VeskButtonCC::setTitleMultiline(const std::string& title, float fontSize, Size box, const std::string& fontName,
                                     Color color)
{
    setTitleRenderer(HalvoGameLabel::create(title, fontSize, fontName, color, box,
                                            {Align::left, VerticalAlign::center, false, false, 0.8f}));
}

} // namespace HalvoGameCommon
