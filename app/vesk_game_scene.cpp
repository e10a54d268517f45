#include "app/vesk_game_scene.h"

#include "app/app_controller.h"
#include "audio/audio_manager.h"
#include "engine/drawing/sprite_frame.h"
#include "foundation/spine_util.h"

void VeskGameScene::handleQuit()
{
    stopAllActions();
    unscheduleAllCallbacks();
}

void VeskGameScene::onExit()
{
    AudioManager::getInstance()->uncache();
    SpriteFrameCache::getInstance()->removeUnused();
    TextureCache::getInstance()->removeUnused();
    if (!AppController::getInstance()->isInGame) { // else the next game has begun
        SpineUtil::removeCacheAll();
        SpineUtil::clearProtectedCache();
    }
    Layer::onExit();
}
