/*
 * Gives NumberKeypad the look of the level test: a paper ground, then the display, then the keys.
 * Fonts and the names of the two special keys come from the app's managers while init runs, so a
 * later change of font or language doesn't reach a pad that exists already.
 */
#include "gamekit/input/answer_number_pad_level_test.h"

#include "app/halvo_game_controller.h"
#include "audio/play_sound.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"

static constexpr Color kBlue = palette::blue, kPaleBlue{204, 235, 255}, kPaper{241, 250, 255};

bool AnswerNumberPadLevelTest::init()
{
    if (!Layer::init()) return false;
    Size size(1020, HalvoGameController::getInstance()->getPlayAreaSize().height);
    setContentSize(size);
    // Added before the display and the keys, so that it lies behind them.
    addChild(ColorLayer::create(kPaper, size));
    auto* fonts = VeskFontManager::getInstance();
    auto* texts = LocalizationManager::getInstance();
    // Measured from the top, as the height varies: on a pad 1536 high the box reaches from 1036 to
    // 1436.
    addDisplay({.font = fonts->getVeskFontName(),
                .fontSize = fonts->isDyslexicFontApplied() ? 280.f : 300.f,
                .color = kBlue,
                .box = {60, size.height - 500, 858, 400}});
    addKeys({.digitKey = kPaleBlue,
             .deleteKey = kPaleBlue,
             .confirmKey = kPaleBlue,
             .radius = 16,
             .deletePicture = "LevelTest/Arts/leveltest_button_test_clear_mark.png",
             .confirmPicture = "LevelTest/Arts/leveltest_button_test_enter-mark.png",
             .font = fonts->getVeskRoundFontName(true),
             .fontSize = 180,
             .textColor = kBlue,
             .deleteName = texts->getStringForKey("Clear"),
             .confirmName = texts->getStringForKey("Enter"),
             .nameFont = fonts->getVeskSchoolFontV2Name(),
             .bottom = -35});
    return true;
}

void AnswerNumberPadLevelTest::playKeySound(int)
{
    // The key isn't looked at, so digits, delete and confirm sound alike.
    playSound("Practice/Sounds/Practice_Numpad_Click.mp3");
}
