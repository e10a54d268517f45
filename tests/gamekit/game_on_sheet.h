#pragma once

#include <gmock/gmock.h>

#include <filesystem>

#include "app/davadade_application.h"
#include "tools/play/driver.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"

// The whole app, playing level 1 of a game whose files the test has replaced.
template <class Game>
class GameOnSheet : public testing::Test
{
protected:
    GameOnSheet()
    {
        Driver::Options options;
        options.keypad = true;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        driver->goHome();
    }

    void replace(const std::string& file, const std::string& text)
    {
        auto* files = Files::getInstance();
        std::filesystem::path path = files->getWritablePath() + "replaced/" + file;
        std::filesystem::create_directories(path.parent_path());
        files->writeString(text, path);
        files->addSearchPath(files->getWritablePath() + "replaced/", true);
    }
    void start(const std::string& name, const std::string& rows)
    {
        std::string folder = name;
        for (char& letter : folder) letter = char(std::tolower(letter));
        replace("games/" + folder + "/levels.tsv", rows);
        driver->startGame(name, 1);
        game = Finger::findAll<Game>(Director::getInstance()->getRunningScene()).at(0);
    }
    void answer(const std::string& digits)
    {
        for (char digit : digits) driver->tap(std::string("#key") + digit);
        driver->tap("#confirm");
    }

    std::unique_ptr<Driver> driver;
    Game* game = nullptr;
};
