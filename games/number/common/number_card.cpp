#include "games/number/common/number_card.h"

#include "ui/place.h"
#include "ui/text/vesk_label.h"

namespace NumberGames
{

Label* createNumerals(const std::string& text, float size, Color color)
{
    return VeskLabel::createLabel(text, size, {}, "fonts/halvoroundednumber.ttf", color);
}

bool NumberCard::init(const std::string& text, const std::string& picture, Color ink)
{
    constexpr float kFontSize = 128;
    constexpr Vec2 kAboveTheLip{0, 6};
    auto* face = Sprite::create(picture);
    setContentSize(face->getContentSize());
    setAnchorPoint(anchor::middle);
    setCascadeOpacity(true);
    place(this, face, getMiddle(this));
    label_ = place(this, createNumerals(text, kFontSize, ink), getMiddle(this) + kAboveTheLip);
    return Draggable::init();
}

} // namespace NumberGames
