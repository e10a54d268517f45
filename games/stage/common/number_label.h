#pragma once

#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"

namespace HalvoGameCommon::StageKit
{

// In the rounded font of digits.
inline Label* createNumberLabel(const std::string& text, float fontSize, Color color)
{
    return HalvoGameLabel::create(text, fontSize, HalvoFontManager::getInstance()->getHalvoRoundedNumberFont(), color);
}

} // namespace HalvoGameCommon::StageKit
