#include "app/direct_start.h"

#include "app/app_controller.h"
#include "app/app_game.h"
#include "app/game_manager_cc.h"
#include "app/vesk_game_info_cc.h"
#include "foundation/localization_manager.h"

bool DirectStart::isReady()
{
    Director* director = Director::getInstance();
    Scene* scene = director->getRunningScene();
    return scene && scene->getName() == "TitleScene3" && !director->getEventDispatcher()->isBlocked();
}

// An AppGame that the catalogue doesn't know has a title and nothing more.
static VeskGameInfoCC* describeUnlisted(const std::string& gameName)
{
    static std::map<std::string, VeskGameInfoCC> described;
    auto game = getAppGames().find(gameName);
    if (game == getAppGames().end()) return nullptr;
    VeskGameInfoCC& info = described[gameName];
    info.gameName = info.gameKey = gameName;
    info.title = getAppText("[game_title]" + gameName);
    info.sceneFactory = game->second.createScene;
    info.problemBankFactory = [create = game->second.createBank] { return create(0); };
    return &info;
}

bool DirectStart::start(const std::string& gameName, int level)
{
    VeskGameInfoCC* info = GameManagerCC::shared()->getGameInfo(gameName);
    if (!info) info = describeUnlisted(gameName);
    if (!info) return false;
    auto* app = AppController::getInstance();
    app->setCurrentGameMode(info->isThinkingGame ? GameModeEnum::brainPower : GameModeEnum::freeChoice);
    if (info->isThinkingGame)
        app->startThinkingGame(info, level);
    else
        app->startGame(info, level);
    return app->getIsInGame();
}
