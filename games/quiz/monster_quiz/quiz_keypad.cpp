/*
 * Builds the answer pad of the quiz: a dark panel, a window picture for the monster, a six-digit
 * display and the keys. The inherited keypad is given only looks and a digit limit here.
 */
#include "games/quiz/monster_quiz/quiz_keypad.h"

#include "audio/play_sound.h"
#include "foundation/vesk_font_manager.h"
#include "games/quiz/monster_quiz/pictures.h"

namespace MonsterQuiz
{

bool QuizKeypad::init()
{
    if (!Layer::init()) return false;
    setContentSize({kMiddle, kHeight});
    addChild(ColorLayer::create(colorPanel, getContentSize()));
    // Added before the display, so that a monster put in it by showInWindow stands behind the
    // digits.
    window_ = place(this, createPicture("keypad-window"), {kMiddle / 2, 1170});
    std::string font = VeskFontManager::getInstance()->getVeskRoundFontName(true);
    constexpr Rect kBesideMonster{40, 985, 690, 350};
    addDisplay({.font = font, .fontSize = 280, .color = colorLightGrey, .box = kBesideMonster, .align = Align::center});
    addKeys({.digitKey = colorLightGrey,
             .deleteKey = colorLightGrey,
             .confirmKey = colorLightGrey,
             .radius = 20,
             .deletePicture = artsFolder + "monster_keypad_icon_clear.png",
             .confirmPicture = artsFolder + "monster_keypad_icon_enter.png",
             .font = font,
             .fontSize = 160,
             .textColor = colorPanel});
    setRules({.mostDigits = 6});
    return true;
}

void QuizKeypad::showInWindow(Node* monster)
{
    place(window_, monster, {845, 36});
}

// Relies on the order of the key numbers: those below kDeleteKey share one sound, and kDeleteKey
// and the ones above it share the other.
void QuizKeypad::playKeySound(int key)
{
    playCommonSound(key < kDeleteKey ? "se_number_key_01_03" : "SFX_DigitEnter2");
}

} // namespace MonsterQuiz
