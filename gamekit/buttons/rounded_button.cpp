#include "gamekit/buttons/rounded_button.h"

#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon
{

RoundedButton* RoundedButton::create(Size size, float radius, Color color, bool clip, bool cover)
{
    return make<RoundedButton>(size, radius, color, clip, cover);
}

Label* RoundedButton::createTitle(const std::string& title, const std::string& fontName, float fontSize, Color color,
                                  Size box)
{
    return HalvoGameLabel::create(title, fontSize, fontName, color, box,
                                  {Align::center, VerticalAlign::center, true, false, 0.8f});
}

} // namespace HalvoGameCommon
