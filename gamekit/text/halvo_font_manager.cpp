/*
 * Chooses a font file by the dyslexic option; when the dyslexic file is empty the usual one is
 * given, so setting none is allowed.
 */
#include "gamekit/text/halvo_font_manager.h"

namespace HalvoGameCommon
{

HalvoFontManager* HalvoFontManager::getInstance()
{
    static HalvoFontManager manager;
    return &manager;
}

std::string HalvoFontManager::choose(const std::string& usual, const std::string& dyslexic) const
{
    return dyslexic_ && !dyslexic.empty() ? dyslexic : usual;
}

std::string HalvoFontManager::getHalvoRoundedNumberFont() const
{
    return choose("halvogamecommon/fonts/halvoroundednumber.ttf", dyslexicBold_);
}

} // namespace HalvoGameCommon
