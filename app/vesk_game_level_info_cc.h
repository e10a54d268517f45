#pragma once

#include <string>

#include "app/vesk_game_info_cc.h"

// A game at a level, as missions have them.
struct VeskGameLevelInfoCC {
    bool canPlay() const { return gameInfo && gameInfo->canPlay(); }

    VeskGameInfoCC* gameInfo = nullptr;
    int level = 0;
    std::string key; // of a monster quiz: the monster's id
};
