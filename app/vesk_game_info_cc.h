#pragma once

#include <string>

// A game of the catalogue.
class VeskGameInfoCC
{
public:
    std::string gameName, gameKey, title;
    bool isMonsterGame = false; // the monster quiz
};
