#pragma once

#include <vector>

#include "app/vesk_game_info_cc.h"

// What the catalogue knows of a game in every language.
struct GameRow {
    const char *gameName, *gameKey;
    const char* kitGame;            // null: one of the app's own games
    const char* pictures = nullptr; // what its thumbnails are called when it has none for challenges
    struct Traits {
        bool hintAfterMiss = true, failEffectOnMiss = true, successEffectOnSolve = true;
        bool needsPhysics = false, isLearningReadiness = false;
        bool isInFewLanguages = false; // English, Chinese, Korean and Japanese
        bool isHidden = false;         // from free choice
    } traits = {};
};

template <class Group>
struct GameGroup {
    Group group;
    std::vector<GameRow> games;
};

const std::vector<GameGroup<GameChoiceGroupEnum>>& getChoiceGames(); // in the order of free choice
const std::vector<GameGroup<GameThinkingGroupEnum>>& getThinkingGames();
