#include "games/patterns/number_puzzle/wooden_puzzle_depot.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/halvo_game_scene.h"

namespace HalvoGameCommon::woodenpuzzles::WoodenPuzzleDepot
{

bool isSecondVersion()
{
    return getSetting("version") == "v2";
}

std::string getAssetPath(const std::string& name)
{
    return getSetting("assetPrefix") + name;
}

std::string getUIPath(const std::string& name)
{
    return getAssetPath("image/ui/" + name);
}

Sprite* createSkinPicture(const std::string& skin, const std::string& name)
{
    return name == "-" || name.empty() ? nullptr : Sprite::create(getAssetPath("image/content/" + skin + "/" + name));
}

void playSound(const std::string& name)
{
    HalvoGameSoundManager::getInstance()->playEffectSound(getAssetPath("sound/effect/" + name));
}

void playCardHit()
{
    playSound(isSecondVersion() ? "card_correct.mp3" : "card_hit." + std::to_string(randomInt(0, 5)) + ".mp3");
}

} // namespace HalvoGameCommon::woodenpuzzles::WoodenPuzzleDepot
