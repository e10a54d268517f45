#include "app/vesk_game_scene_bridge.h"

#include "gamekit/halvo_game_scene.h"

VeskGameSceneBridge* VeskGameSceneBridge::createScene(HalvoGameCommon::HalvoGameScene* kitScene)
{
    auto* bridge = make<VeskGameSceneBridge>();
    bridge->kitScene = kitScene;
    bridge->addChild(kitScene);
    return bridge;
}

void VeskGameSceneBridge::handlePause()
{
    kitScene->handlePause();
}

void VeskGameSceneBridge::handleResume()
{
    kitScene->handleResume();
}

bool VeskGameSceneBridge::showHint()
{
    return kitScene->showHint();
}

void VeskGameSceneBridge::hideHint()
{
    kitScene->hideHint();
}
