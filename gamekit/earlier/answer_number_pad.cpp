/*
 * Builds one of two keypads: the base class's own, or the monster quiz's, with its own size,
 * pictures and colours.
 */
#include "gamekit/earlier/answer_number_pad.h"

#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/place.h"

bool AnswerNumberPad::init(bool normalGame)
{
    return normalGame ? HalvoNumberPad::init() : initWithMonsterQuiz();
}

bool AnswerNumberPad::initWithMonsterQuiz()
{
    constexpr Size kPadSize{1024, 1440};
    constexpr Color kDark = palette::ink, kLight{230, 230, 230};
    // Layer::init stands in for HalvoNumberPad::init here, so the display and the keys come from
    // the calls below. They would otherwise be added to those of the normal pad.
    if (!Layer::init()) return false;
    setContentSize(kPadSize);
    addChild(ColorLayer::create(kDark, kPadSize));

    std::string pictures = "MonsterSystem/NumberPad/monster_keypad_";
    // Hung by its top edge from the middle of the pad's upper border, at 512, 1440.
    place(this, Sprite::create(pictures + "topBG.png"), {kPadSize.width / 2, kPadSize.height}, anchor::top);
    addDisplay({.font = VeskFontManager::getInstance()->getVeskFontName(),
                .fontSize = 300,
                .color = kLight,
                .box = {62, 980, 900, 400},
                .align = Align::center});
    addKeys({.digitKey = kLight,
             .deleteKey = kLight,
             .confirmKey = kLight,
             .radius = 20,
             .deletePicture = pictures + "icon_clear.png",
             .confirmPicture = pictures + "icon_enter.png",
             .font = VeskFontManager::getInstance()->getVeskRoundFontName(true),
             .fontSize = 160,
             .textColor = kDark});
    return true;
}
