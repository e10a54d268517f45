#pragma once

#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon::VavuveVavere
{

// The rocket's instruments all write alike.
inline constexpr Color kGlow{195, 255, 54};
inline constexpr float kLargeNumber = 160, kSmallNumber = 55;

inline Label* createGlowingNumber(const std::string& text, float size)
{
    return HalvoGameLabel::create(text, size, HalvoFontManager::getInstance()->getHalvoRoundedNumberFont(), kGlow);
}

} // namespace HalvoGameCommon::VavuveVavere
