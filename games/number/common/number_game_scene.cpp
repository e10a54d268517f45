#include "games/number/common/number_game_scene.h"

#include "audio/halvo_game_sound_manager.h"
#include "ui/place.h"

namespace NumberGames
{

void NumberGameScene::addMirrored(const std::string& picture, float y, float edge)
{
    Vec2 middle(getMiddle(this).x, y);
    place(this, Sprite::create(picture), middle, {1, edge});
    place(this, Sprite::create(picture), middle - Vec2(1, 0), {0, edge})->setFlippedX(true); // no seam shows
}

bool NumberGameScene::isWideScreen() const
{
    constexpr float kWide = 2727;
    return getContentSize().width >= kWide;
}

void NumberGameScene::onExit()
{
    HalvoGameCommon::HalvoGameSoundManager::getInstance()->stopAllVoice();
    VeskGameScene::onExit();
}

} // namespace NumberGames
