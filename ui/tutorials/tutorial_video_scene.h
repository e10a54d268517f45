#pragma once

#include <string>

#include "engine/engine.h"

// Shows how a game is played, with the film "video/tutorial/tutorial_video_<name>.mp4" and
// a voice in the app's language. Then the game's scene follows.
class TutorialVideoScene : public Node
{
public:
    // The scene that follows is kept until then.
    static Scene* createScene(const std::string& gameName, Scene* returnScene, bool showClose);
    static Scene* createSceneWithCustomFileName(const std::string& fileName, Scene* returnScene, bool showClose);
    static TutorialVideoScene* create(const std::string& gameName, bool showClose);
    bool init(const std::string& gameName, bool showClose);

    static inline bool isOffered = true; // off: games begin at once, for players who know them all
    static bool tutorialExists(const std::string& gameName);
    static std::string getTutorialFile(const std::string& name); // in lower case
    static bool tutorialExistsWithCustomName(const std::string& fileName);
    static std::string getTutorialFileWithCustomName(const std::string& fileName);
    static bool tutorialGuideSoundExists(const std::string& gameName);
    static std::string getGuideSoundFile(const std::string& gameName);

    void playGameBgm(); // what played before

    void onEnter() override;
    void onEnterTransitionDidFinish() override;

private:
    static Scene* createScene(TutorialVideoScene* popup, Scene* returnScene);
    void play();
    void speak();
    void leave();

    Ref<Scene> returnScene_;
    std::string gameName_, customFileName_, savedMusic_;
    Node* videoHolder_ = nullptr;
};
