#pragma once

#include "foundation/vesk_util.h"
#include "tests/gamekit/played_game.h"

// The whole app, playing level 1 of a game whose files the test has replaced.
template <class Game>
class GameOnSheet : public PlayedGame
{
protected:
    GameOnSheet() { launch({.keypad = true}); }

    void start(const std::string& name, const std::string& rows)
    {
        replace("games/" + VeskUtil::stringToLower(name) + "/levels.tsv", rows);
        driver->startGame(name, 1);
        game = Finger::findAll<Game>(Director::getInstance()->getRunningScene()).at(0);
    }
    void answer(const std::string& digits)
    {
        for (char digit : digits) driver->tap(std::string("#key") + digit);
        driver->tap("#confirm");
    }

    Game* game = nullptr;
};
