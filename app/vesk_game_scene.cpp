#include "app/vesk_game_scene.h"

#include "app/app_controller.h"

void VeskGameScene::handleQuit()
{
    stopAllActions();
    unscheduleAllCallbacks();
}

void VeskGameScene::onExit()
{
    Layer::onExit();
    AppController::getInstance()->uncache(this, true);
}
