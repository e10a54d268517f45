#include "games/memory/common/game_files.h"

#include "audio/play_sound.h"
#include "foundation/vesk_util.h"
#include "gamekit/stagecraft.h"

namespace Memory
{

GameFiles GameFiles::ofKitGame()
{
    return {HalvoGameCommon::getImagePath(""), HalvoGameCommon::playEffect};
}

GameFiles GameFiles::ofReadiness(const std::string& folder)
{
    return {folder + "image/", [folder](const std::string& name) { playSound(folder + "sound/" + name); }};
}

Sprite* GameFiles::addSprite(Node* parent, const std::string& name, Vec2 position, Vec2 point, int z) const
{
    return place(parent, Sprite::create(images + name), position, point, z);
}

void GameFiles::addBackground(Node* parent, const std::string& name) const
{
    Size window = Director::getInstance()->getWinSize();
    place(parent, VeskUtil::createSpriteFill(images + name, window), Vec2(window) / 2, anchor::middle, -1);
}

std::string getVoiceFile(const std::string& stem, const std::string& language)
{
    return stem + "_" + (language == "zh-Hans" ? "zh" : language) + ".mp3";
}

} // namespace Memory
