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
template <class Game>
Game* createGame(const std::string& levelID); // gamekit/halvo_game_scene.h

// What the app knows of a kit game before it runs. GameInfo does for most games.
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

template <class Game>
class GameInfo : public HalvoGameInfo
{
public:
    explicit GameInfo(std::string name) : name_(std::move(name)) {}
    std::string getGameName() const override { return name_; }
    HalvoGameScene* createHalvoGame(const std::string& levelID) override { return createGame<Game>(levelID); }

private:
    std::string name_;
};

} // namespace HalvoGameCommon
