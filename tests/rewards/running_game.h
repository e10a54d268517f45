#pragma once

#include <gtest/gtest.h>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/game_controller.h"
#include "tools/play/driver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

// A game that waits while the test reports how it goes.
class RunningGame : public testing::Test
{
protected:
    void start(int problems = 3)
    {
        driver->startGame("Counting");
        driver->wait(2);
        responder()->onStartNewGame();
        responder()->onBeginWithTotalProblems(problems);
    }
    void solve(int misses = 0, int hints = 0)
    {
        responder()->onReady();
        for (; misses > 0; --misses) responder()->onMiss();
        for (; hints > 0; --hints) responder()->onHint();
        responder()->onSolve();
    }

    static AppController* app() { return AppController::getInstance(); }
    static GameControllerResponder* responder() { return GameController::getInstance()->responder; }
    static int getStars() { return UserManagerCC::getInstance()->getCurrentUserInfo()->user.numStars; }

    std::unique_ptr<Driver> driver =
        std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), Driver::Options());
};
