/*
 * Builds the practice quiz's keypad from pictures: a body that sets the pad's size, a display
 * above and keys made one by one in makeKey. Digits are drawn as labels over a shared key picture,
 * while the delete and confirm keys have pictures of their own.
 */
#include "gamekit/earlier/answer_number_pad_practice.h"

#include "audio/play_sound.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "gamekit/input/picture_key.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/buttons/rounded_button.h"
#include "ui/palette.h"

using namespace HalvoGameCommon;

static constexpr Color kDark = palette::ink;
static constexpr Size kPictureSize{238, 178};

bool AnswerNumberPadPractice::init()
{
    constexpr float kGap = 42;
    if (!Layer::init()) return false;
    auto* body = Sprite::create("Practice/Arts/practiceQuiz_button_numberpad_body.png");
    body->setAnchorPoint({0, 0});
    addChild(body);
    // The pad is as large as its body picture, so the fixed places below are measured in that
    // picture.
    setContentSize(body->getContentSize());
    addDisplay({.font = VeskFontManager::getInstance()->getVeskRoundFontName(true),
                .fontSize = 320,
                .color = kDark,
                .box = {100, 910, 700, 330}});
    // Key size plus gap gives steps of 280 across and 220 up.
    addKeys([this](int key) { return makeKey(key); }, {51, 40}, Vec2(kPictureSize) + Vec2(kGap, kGap));
    return true;
}

RoundedButton* AnswerNumberPadPractice::makeKey(int key)
{
    std::string kind = key == kDeleteKey ? "clearance" : key == kConfirmKey ? "confirm" : "numberbutton";
    std::string picture = "Practice/Arts/practiceQuiz_button_numberpad_" + kind;
    auto* button = createPictureKey(kPictureSize, picture + "_normal.png", picture + "_touch.png");
    if (key < 10) {
        auto* digit = HalvoGameLabel::create(VeskUtil::itos(key), 150,
                                             VeskFontManager::getInstance()->getVeskRoundFontName(true), kDark);
        digit->setAnchorPoint({0.5f, 0.5f});
        digit->setPosition(Vec2(kPictureSize) / 2);
        button->setLabel(digit);
    }
    // Sounds on touch down, which is why playKeySound is empty: otherwise a key could sound twice.
    button->addHandler([](Control*, unsigned) { playCommonSound("Train_Slotin"); }, ControlEvent::touchDown);
    return button;
}
