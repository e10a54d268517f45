#pragma once

#include <map>
#include <memory>
#include <string>

#include "app/vesk_game_info_cc.h"

// The catalogue of all games. Still empty.
class GameManagerCC
{
public:
    static GameManagerCC* shared();

    void reset() {}                                                   // the language has changed
    VeskGameInfoCC* getGameInfo(const std::string& nameOrKey) const;  // null: there is no such game
    VeskGameScene* createGameScene(const VeskGameInfoCC* info) const; // null when it can't be made

    void add(std::unique_ptr<VeskGameInfoCC> info);

private:
    std::map<std::string, std::unique_ptr<VeskGameInfoCC>> gamesByName_;
};
