#pragma once

#include <gmock/gmock.h>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/game_controller.h"
#include "app/vesk_game_scene.h"
#include "tools/play/driver.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"

// One game in the whole app.
template <class GameScene>
class GameTest : public testing::Test
{
protected:
    void start(const std::string& game, int level)
    {
        driver = nullptr;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        driver->startGame(game, level);
        driver->wait(2);
        scene = dynamic_cast<GameScene*>(&*AppController::getInstance()->gameScene);
    }

    void drag(const Node* node, Vec2 to)
    {
        driver->drag(Finger::getMiddle(node), to, 0.2f);
        driver->wait(0.7f);
    }
    void drag(const Node* node, const Node* to) { drag(node, Finger::getMiddle(to)); }

    // The app goes to the background while the finger holds the node over that point.
    void interruptDrag(const Node* node, Vec2 over)
    {
        driver->press(Finger::getMiddle(node));
        driver->moveTo(over);
        driver->wait(0.1f);
        driver->background();
        driver->foreground();
        driver->wait(1);
    }

    void holdHint()
    {
        driver->press(driver->getPointOf("#hint"));
        driver->wait(0.6f);
    }

    static const VeskGameStateCC& getState() { return *GameController::getInstance()->responder->gameState; }
    static int getMisses() { return getState().currentProblemState->missCount; }

    Driver::Options options;
    std::unique_ptr<Driver> driver;
    GameScene* scene = nullptr;
};
