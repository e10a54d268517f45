#pragma once

#include <string>
#include <utility>
#include <vector>

namespace engine
{
class Scene;
}

namespace HalvoGameCommon
{

class HalvoGameScene;

// What the app knows of a kit game before it runs. app/kit_games.cpp lists them all.
class HalvoGameInfo
{
public:
    virtual ~HalvoGameInfo() = default;

    virtual std::string getGameName() const = 0; // its name in data/halvogamelist.tsv
    virtual std::string getSceneName() const { return getGameName() + "Scene"; }
    virtual HalvoGameScene* createHalvoGame(const std::string& levelID) = 0; // null when it can't be made
    virtual std::vector<std::string> enumerateLevelIDs() const;              // those of the data sheet
    virtual std::string checkDataSheet() const { return ""; }                // the first fault, if any

    // A scene of its own for the game.
    virtual engine::Scene* createScene(const std::string& levelID, HalvoGameScene* game = nullptr);
};

} // namespace HalvoGameCommon
