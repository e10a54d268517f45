#pragma once

#include <string>
#include <vector>

class VeskGameInfoCC;
namespace engine
{
class Node;
class Sprite;
} // namespace engine

// What the server last told of the current child's games.
struct ServerHistory {
    // All plays of a game at one level.
    struct Game {
        bool isHard() const { return failures >= successes; }

        VeskGameInfoCC* info;
        int level, successes, failures;
        std::string lastTime;
    };

    static ServerHistory read(); // leaves out what the catalogue doesn't know

    int gamesInDay = 0, gamesInWeek = 0, dailyStepsToday = 0;
    std::vector<Game> games; // newest first
};

// Another game's or monster's picture where this one is missing.
engine::Sprite* createThumbnail(std::string picture);
std::string getMonsterThumbnail(const std::string& monsterId);
engine::Node* createNoGamesMessage(float width);
