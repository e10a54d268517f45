/*
 * Builds a row of pictures from a text, one for each character, and gives the node the size of the
 * row. A new text replaces all the children.
 */
#include "ui/text/digit_row.h"

#include <algorithm>

bool DigitRow::init(const std::string& text, const Style& style)
{
    style_ = style;
    setCascadeOpacity(true);
    setString(text);
    return true;
}

void DigitRow::setString(const std::string& text)
{
    text_ = text;
    removeAllChildren();
    Size size;
    float x = 0;
    for (char character : text) {
        auto sign = style_.signs.find(character);
        auto* picture =
            Sprite::create(sign != style_.signs.end() ? sign->second : style_.pictures + character + ".png");
        auto [width, height] = picture->getContentSize();
        picture->setPositionX(x + width / 2);
        addChild(picture);
        size = {std::max(size.width, x + width), std::max(size.height, height)};
        // With a width of 40, an overlap of 0.25 and a gap of 2, the next picture starts 32
        // further on.
        x += width * (1 - style_.overlap) + style_.gap;
    }
    // The tallest picture is known just after the loop.
    for (auto& picture : getChildren()) picture->setPositionY(size.height / 2);
    setContentSize(size);
}
