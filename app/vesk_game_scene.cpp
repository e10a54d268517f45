#include "app/vesk_game_scene.h"

#include "audio/audio_manager.h"
#include "engine/drawing/sprite_frame.h"

void VeskGameScene::onExit()
{
    AudioManager::getInstance()->uncache();
    SpriteFrameCache::getInstance()->removeUnused();
    TextureCache::getInstance()->removeUnused();
    Layer::onExit();
}
