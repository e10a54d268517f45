#include "app/vesk_game_scene.h"

#include "app/app_controller.h"
#include "foundation/analytics.h"
#include "ui/run_after.h"

bool VeskGameScene::initScreen(const std::string& name)
{
    if (!Layer::init()) return false;
    setContentSize(GameController::getInstance()->playAreaSize);
    Analytics::SetCurrentScreen(name, "VeskGameScene");
    return true;
}

bool VeskGameScene::beginWithProblems(size_t count)
{
    responder()->onBeginWithTotalProblems(int(count));
    if (count > 0) return true;
    reportMissing("problem", "the level has none");
    runAfter(this, 1, [] { responder()->onGameComplete(); });
    return false;
}

Rect VeskGameScene::getScreenArea() const
{
    Vec2 corner = convertToNodeSpace({});
    return {corner, Size(convertToNodeSpace(Vec2(Director::getInstance()->getWinSize())) - corner)};
}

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
