/*
 * Gives NumberKeypad the look of games, white digits on a blue ground, and its sounds. Display and
 * keys share the number font, so a switch to the dyslexic font changes both, but only the display
 * has its size and place adapted. That choice is made once, in init.
 */
#include "gamekit/input/halvo_number_pad.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/text/halvo_font_manager.h"

namespace HalvoGameCommon
{

static constexpr Color kBlue{8, 119, 191}, kPaleBlue{207, 236, 255}, kYellow{255, 196, 20};
static constexpr Size kPadSize{1024, 1536};

bool HalvoNumberPad::init()
{
    if (!Layer::init()) return false;
    setContentSize(kPadSize);
    addChild(ColorLayer::create(kBlue, kPadSize));

    std::string font = HalvoFontManager::getInstance()->getHalvoRoundedNumberFont();
    bool dyslexic = HalvoFontManager::getInstance()->isDyslexic(); // that font has much room around its digits
    // The number stands at the bottom of its box, so the box's y decides its height on the pad:
    // 150 lower for the larger font.
    addDisplay({.font = font,
                .fontSize = dyslexic ? 600.f : 400.f,
                .color = Color::white,
                .box = {46, dyslexic ? 800.f : 950.f, 924, 600},
                .vertical = VerticalAlign::bottom});

    std::string pictures = "halvogamecommon/controls/inputsystem/numberpad/";
    addKeys({.digitKey = Color::white,
             .deleteKey = kPaleBlue,
             .confirmKey = kYellow,
             .radius = 16,
             .deletePicture = pictures + "numberpad_btn_del_normal.png",
             .confirmPicture = pictures + "numberpad_btn_confirm_normal.png",
             .font = font,
             .fontSize = 180,
             .textColor = kBlue});
    return true;
}

void HalvoNumberPad::playKeySound(int key)
{
    // Keys 0 to 9 are the digits; higher numbers share the other sound.
    bool digit = key < 10;
    HalvoGameSoundManager::getInstance()->playEffectSound(digit ? "halvogamecommon/sound/effect/se_number_key.mp3"
                                                                : "halvogamecommon/sound/effect/sfx_digitenter2.mp3");
}

} // namespace HalvoGameCommon
