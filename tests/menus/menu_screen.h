#pragma once

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"
#include "tests/ui/screen.h"

// A screen that finds pictures where the app does, while a game "runs".
class MenuScreen : public Screen
{
protected:
    MenuScreen()
    {
        app->loadResourcePath();
        app->currentGameInfo = &game;
    }
    ~MenuScreen() override
    {
        app->currentGameInfo = nullptr;
        app->setCurrentGameMode(GameModeEnum::none);
        files->setSearchPaths(pathsBefore_);
    }

    AppController* app = AppController::getInstance();
    VeskGameInfoCC game;

private:
    std::vector<std::string> pathsBefore_ = files->getOriginalSearchPaths();
};
