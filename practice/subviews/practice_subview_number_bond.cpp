/*
 * Draws a number bond from an equation: one picture with three circles, two for the parts and one
 * for the whole.
 */
#include "practice/subviews/practice_subview_number_bond.h"

#include "foundation/vesk_util.h"
#include "ui/place.h"

void PracticeSubviewNumberBond::displayNumberBond(const std::string& text)
{
    constexpr Vec2 kCircle{230, 170}; // of a part, from the picture's middle
    constexpr Size kNumberBox{200, 200};
    auto sides = VeskUtil::splitWithMultipleDelim(VeskUtil::removeSpaces(text), "=");
    // A missing side becomes empty text, so both can be read below.
    sides.resize(2);
    // "3+4=7" puts 3 and 4 above and 7 below; "7=3+4" puts 7 above and its parts below.
    bool combines = sides[0].find('+') != std::string::npos;
    addChild(Sprite::create(
        getArt(combines ? "practiceQuiz_numberbond_combine.png" : "practiceQuiz_numberbond_divide.png")));

    auto write = [&](const std::string& number, Vec2 position) {
        // A number with an "X" in it leaves its circle empty.
        if (number.find('X') == number.npos) place(this, createText(number, 162, kNumberBox, kBlue), position);
    };
    auto parts = VeskUtil::splitWithMultipleDelim(sides[combines ? 0 : 1], "+");
    parts.resize(2);
    float partsY = combines ? kCircle.y : -kCircle.y;
    write(parts[0], {-kCircle.x, partsY});
    write(parts[1], {kCircle.x, partsY});
    write(sides[combines ? 1 : 0], {0, -partsY});
}
