#include "gamekit/halvo_game_scene.h"

#include <json/value.h>
#include <optional>

#include "app/halvo_game_controller.h"
#include "engine/drawing/sprite_frame.h"
#include "gamekit/halvo_game_sound_manager.h"

namespace HalvoGameCommon
{

static HalvoGameController* app()
{
    return HalvoGameController::getInstance();
}

bool HalvoGameScene::init()
{
    if (!Layer::init()) return false;
    app()->completed = false;
    return true;
}

void HalvoGameScene::onEnter()
{
    Layer::onEnter();
    prepareStart();
}

void HalvoGameScene::onEnterTransitionDidFinish()
{
    Layer::onEnterTransitionDidFinish();
    handleStart();
}

void HalvoGameScene::onExitTransitionDidStart()
{
    Layer::onExitTransitionDidStart();
    handleQuit();
}

void HalvoGameScene::onExit()
{
    stopAllActions();
    unscheduleAllCallbacks();
    auto* sounds = HalvoGameSoundManager::getInstance();
    sounds->stopBGM();
    sounds->stopAllVoice();
    sounds->stopAllEffects();
    SpriteFrameCache::getInstance()->removeUnused();
    TextureCache::getInstance()->removeUnused();
    Layer::onExit();
}

void HalvoGameScene::setTotalProblems(int total)
{
    if (app()->onBeginHook) app()->onBeginHook(total);
}

void HalvoGameScene::controlReady(int, bool)
{
    if (app()->onReadyHook) app()->onReadyHook();
}

void HalvoGameScene::controlSolve(int, bool, bool)
{
    if (app()->onSolveHook) app()->onSolveHook();
}

void HalvoGameScene::controlMiss()
{
    if (app()->onMissHook) app()->onMissHook();
}

void HalvoGameScene::controlGameComplete(float delay, const Json::Value* result)
{
    app()->completed = true;
    auto copy = result ? std::make_optional(*result) : std::nullopt;
    runAction(
        act::sequence({act::delay(delay), act::call([copy] { app()->handleGameComplete(copy ? &*copy : nullptr); })}));
}

} // namespace HalvoGameCommon
