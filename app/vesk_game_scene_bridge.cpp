#include "app/vesk_game_scene_bridge.h"

#include "gamekit/halvo_game_scene.h"

VeskGameSceneBridge* VeskGameSceneBridge::createScene(HalvoGameCommon::HalvoGameScene* kitScene)
{
    auto* bridge = make<VeskGameSceneBridge>();
    bridge->kitScene_ = kitScene;
    bridge->addChild(kitScene);
    return bridge;
}

void VeskGameSceneBridge::handlePause()
{
    kitScene_->handlePause();
}

void VeskGameSceneBridge::handleResume()
{
    kitScene_->handleResume();
}

bool VeskGameSceneBridge::showHint()
{
    return kitScene_->showHint();
}

void VeskGameSceneBridge::hideHint()
{
    kitScene_->hideHint();
}
