/*
 * A round button that becomes a numbered one when it is counted. create sets up the button and the
 * shade that the press handlers show and hide. count swaps the picture and writes the number,
 * which sayNumber then speaks.
 */
#include "games/measuring/number_tracing/hockey_puck.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/rounded_rect.h"
#include "gamekit/text/halvo_font_manager.h"
#include "ui/place.h"

namespace HalvoGameCommon::Tracing
{

HockeyPuck* HockeyPuck::create()
{
    auto* puck = new HockeyPuck;
    puck->autorelease();
    puck->initImageButton(getImagePath("tracing_ball_normal.png"));
    Size size = puck->getContentSize();
    puck->pressShade_ = place(puck, RoundedRect::create(size, size.width / 2, {0, 0, 0, 128}), getMiddle(puck));
    puck->pressShade_->setVisible(false);
    return puck;
}

// The number must be above 0, or isCounted would still say no.
void HockeyPuck::count(int number)
{
    constexpr float kFontSize = 140;
    number_ = number;
    std::string counted = getImagePath("tracing_ball_touch.png");
    // Both states get the counted picture, so a press shows by the shade alone.
    loadTextures(counted, counted, "");
    auto* fonts = HalvoFontManager::getInstance();
    setTitle(std::to_string(number), fonts->getHalvoRoundedNumberFont(), kFontSize, Color::white);
    if (!fonts->isDyslexic()) getTitleRenderer()->setAnchorPoint({0.5f, 0.55f});
}

void HockeyPuck::sayNumber() const
{
    HalvoGameSoundManager::getInstance()->cardinalNumber(number_);
}

void HockeyPuck::onPressStateChangedToNormal()
{
    // Null until create has placed the shade, which it does after setting up the button itself.
    if (pressShade_) pressShade_->setVisible(false);
    VeskButtonCC::onPressStateChangedToNormal();
}

void HockeyPuck::onPressStateChangedToPressed()
{
    if (pressShade_) pressShade_->setVisible(true);
}

} // namespace HalvoGameCommon::Tracing
