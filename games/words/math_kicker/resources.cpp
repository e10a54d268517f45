#include "games/words/math_kicker/resources.h"

#include "audio/play_sound.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/text/vesk_label.h"

namespace WordKicker
{

Sprite* createPicture(const std::string& name)
{
    return Sprite::create(kFolder + name);
}

Label* createText(const std::string& text, float size, Color color)
{
    std::string font = VeskFontManager::getInstance()->getVeskSchoolV3();
    return VeskLabel::createLabel(text, size, {}, font, color, Align::center);
}

std::string getLanguage()
{
    return LanguageManager::getInstance()->getAppLanguageCode();
}

std::string getSpeechPath(const std::string& sound)
{
    std::string folder = kFolder + "sounds/", spoken = folder + getLanguage() + "/" + sound;
    return Files::getInstance()->exists(spoken) ? spoken : folder + sound;
}

void playOwnSound(const std::string& name)
{
    playSound(kFolder + "sounds/" + name);
}

Action* animate(const std::string& stem, const std::vector<std::string>& frames, unsigned loops)
{
    std::vector<SpriteFrame*> pictures;
    for (const std::string& frame : frames) pictures.push_back(createPicture(stem + frame + ".png")->getSpriteFrame());
    return act::animate(pictures, 0.1f, loops);
}

} // namespace WordKicker
