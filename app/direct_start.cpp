#include "app/direct_start.h"

#include "app/app_controller.h"
#include "app/game_manager_cc.h"
#include "app/vesk_game_info_cc.h"

bool DirectStart::isReady()
{
    Director* director = Director::getInstance();
    Scene* scene = director->getRunningScene();
    return scene && scene->getName() == "TitleScene3" && !director->getEventDispatcher()->isBlocked();
}

bool DirectStart::start(const std::string& gameName, int level)
{
    VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo(gameName);
    if (!info) return false;
    auto* app = AppController::getInstance();
    app->setCurrentGameMode(info->isThinkingGame ? GameModeEnum::brainPower : GameModeEnum::freeChoice);
    if (info->isThinkingGame)
        app->startThinkingGame(info, level);
    else
        app->startGame(info, level);
    return app->getIsInGame();
}
