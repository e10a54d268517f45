#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine
{
class Node;
}

// What `play --games` and `play --scenes` list. The catalogue's games are there by themselves; an area adds its own in
// a file of tools/play/entries/:
//
//     static const MoreGames quizzes([] {
//         return std::vector<GameEntry>{{"MonsterQuiz", {1, 2, 3}, [](int level) { ... startMonsterGame(...); }}};
//     });
//     static const MoreScenes shop({{"OldShop", [] { return OldShopScene::createScene(); }}});

struct GameEntry {
    std::string name; // without blanks
    std::vector<int> levels;
    std::function<void(int level)> start; // called at the home scene
    bool meetsMishaps = true;             // in the test of all games; of many entries with one scene a few will do
};

struct SceneEntry {
    std::string name;
    // Called at the home scene. A scene is pushed and another node laid over the home scene; null: it has shown itself.
    std::function<engine::Node*()> create;
};

struct MoreGames {
    explicit MoreGames(std::function<std::vector<GameEntry>()> list); // asked while the app runs
};

struct MoreScenes {
    explicit MoreScenes(const std::vector<SceneEntry>& scenes);
};

std::vector<GameEntry> getGameEntries(); // by name; needs the running app
std::vector<SceneEntry> getSceneEntries();
