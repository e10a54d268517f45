#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "app/vesk_game_info_cc.h"

struct GameRow;

// The catalogue of all games. It also knows those that this build doesn't have, but lists only
// what can be played.
class GameManagerCC
{
public:
    static GameManagerCC* shared();

    void reset(); // the language has changed; what was handed out stays valid

    VeskGameInfoCC* getGameInfo(const std::string& nameOrKey) const; // null: there is no such game
    std::vector<VeskGameInfoCC*> getAllGameInfo() const;             // by name

    std::vector<VeskGameInfoCC*> getGameInfoInGroup(GameChoiceGroupEnum group) const;
    std::vector<VeskGameInfoCC*> getAllThinkingGameInfo() const;
    std::vector<VeskGameInfoCC*> getThinkingGameInfoInGroup(GameThinkingGroupEnum group) const;

    VeskGameScene* createGameScene(const VeskGameInfoCC* info) const; // null when it can't be made
    VeskGameScene* createGameScene(const std::string& nameOrKey) const
    {
        return createGameScene(getGameInfo(nameOrKey));
    }

    void refreshLocalizedString(); // what an entry says and shows in the app's language

private:
    GameManagerCC() { reset(); }
    using Levels = std::map<std::string, std::vector<int>>; // of each difficulty, by game
    VeskGameInfoCC* add(const char* gameName, const char* gameKey);
    VeskGameInfoCC* add(const GameRow& row, const Levels& levels);
    void addChoiceGames(const Levels& levels);
    void addThinkingGames(const Levels& levels);
    void addQuizzes();

    std::map<std::string, std::unique_ptr<VeskGameInfoCC>> made_; // by language and key
    std::map<std::string, VeskGameInfoCC*> gamesByName_, gamesByKey_;
    std::vector<VeskGameInfoCC*> choiceList_; // all but the brain-power games
};
