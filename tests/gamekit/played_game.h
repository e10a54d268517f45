/*
 * Runs a real game inside the whole application, steered by a driver in place of a player. A test
 * launches the app or starts a game at a level, then finds nodes in the current game scene, acts
 * on them and reads the recorded state. The lookups go through the app's shared controllers, so
 * they hold only while a launched game is there.
 */
#pragma once

#include <gmock/gmock.h>

#include <filesystem>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/game_controller.h"
#include "app/vesk_game_scene.h"
#include "tools/play/driver.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"

// A game in the whole app.
class PlayedGame : public testing::Test
{
protected:
    void launch(const Driver::Options& options = {})
    {
        // The old app must be gone before the new one is made; a plain assignment would build the
        // second while the first still lives.
        driver = nullptr;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        driver->goHome();
    }
    // After the launch: this text stands for the packaged file.
    void replace(const std::string& file, const std::string& text)
    {
        auto* files = Files::getInstance();
        std::filesystem::path path = files->getWritablePath() + "replaced/" + file;
        // The file name may contain folders, which have to exist before the text is written.
        std::filesystem::create_directories(path.parent_path());
        files->writeString(text, path);
        // Put in front of the other search paths, so the replacement is found first.
        files->addSearchPath(files->getWritablePath() + "replaced/", true);
    }
    void start(const std::string& game, int level, float seconds)
    {
        // Brings up a new app each time, so nodes kept from an earlier one are no longer valid.
        launch();
        driver->startGame(game, level);
        driver->wait(seconds);
    }

    static Node* root() { return AppController::getInstance()->gameScene; }
    template <class T>
    static std::vector<T*> all()
    {
        return Finger::findAll<T>(root());
    }
    static Node* named(const std::string& name) { return Finger::findNamed(root(), name); }
    static Vec2 at(const Node* node) { return Finger::getMiddle(node); }
    static int misses() { return state().problemStates[0]->missCount; } // in the first problem
    static const VeskGameStateCC& state() { return *GameController::getInstance()->responder->gameState; }

    // The app goes to the background in the middle of a drag, and comes back.
    void interruptDrag(Vec2 from, Vec2 to)
    {
        // The finger is not lifted before the app leaves; the wait gives the game time to settle
        // the broken drag.
        driver->press(from);
        driver->moveTo(to);
        driver->background();
        driver->foreground();
        driver->wait(1.5);
    }

    std::unique_ptr<Driver> driver;
};
