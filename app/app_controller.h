#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/object.h"
#include "users/game_mode.h"

enum class AIPracticeType;
class MonsterInformationCC;
class PlayTimerCC;
class ReactionViewCC;
class Titlebar;
class VeskGameInfoCC;
class VeskGameScene;

namespace engine
{
class Node;
class PhysicsWorld;
class Scene;
} // namespace engine

// The app's hub. Every screen comes here to go to another one, to start or leave a game,
// and to ask about the running one.
class AppController
{
public:
    using SceneFactory = std::function<engine::Scene*()>; // null: stay here

    static AppController* getInstance();
    static AppController* sharedAppController() { return getInstance(); }

    void init();   // forgets a running game
    void finish(); // ends the app

    // --- At the launch
    void loadResourcePath(); // also when the language has changed
    void loadDefaults();
    void saveDefaults();
    void initializeView();

    // --- Other screens. The next scene is built when the old one has been silenced.
    void replaceScene(const SceneFactory& createNext); // through black
    void replaceSceneSlideInR(const SceneFactory& createNext, bool fromLeft = false);
    // For a scene's onExit(): frees what no other scene needs, and empties this one unless it
    // comes back. A running game keeps everything.
    void uncache(engine::Node* node, bool leavingGame);

    // A scene to come back from
    void handleSlideInScene(engine::Scene* scene);
    void handleSlideOutScene(bool withTransition);
    void popToRootScene(); // no scene waits any more

    // Pages that are reached from everywhere
    void handleTransitionToTitlePage();
    void returnToTitlePage() { handleTransitionToTitlePage(); }
    void handleBackToTitle(); // at once
    void slideBackToTitle();  // from the left
    void openMainMenu();
    void handleTransitionToParentPage(int page);
    void handleTransitionToVeskPracticePage(); // for developers
    void handleBackToMain();
    void refreshParentsUserDetailScene();
    void changeLanguage(int type); // LanguageManager's types
    void deepLinkOpenUrl(const std::string& url);

    // --- Into play. The menu sets the game mode first. While a game runs, none of these
    // starts another.
    void startPlay(); // from the home scene
    void startGame(VeskGameInfoCC* info, int level);
    void startGame(const std::string& name, int level);
    void startThinkingGame(VeskGameInfoCC* info, int level);
    void startMonsterGame(MonsterInformationCC* monster);
    void startPractice(const std::string& key, const std::string& kind);
    void startAIPractice(AIPracticeType type, int operation);
    void startLevelFinder();
    void startLevelTest(int level);

    // --- Out of it
    void handleGameComplete(); // the result has been seen
    void handleGameReplayOrNext(VeskGameInfoCC* info, int level);
    void handleGameQuit();
    void handleGameQuitImmediately(); // without a transition

    // --- The running game
    bool showHint(); // false: there is nothing to see yet, and it costs nothing
    void hideHint();
    void launchSuccess(int count, bool gem);   // several stars, should a game want them
    void launchSuccess2(int streak, bool gem); // one star, with more sparks the longer the streak
    void launchThinkingSuccess();
    void launchFail(bool gem);
    void setProgressMultiplier(int multiplier);
    int getStarsCollected() const;
    engine::PhysicsWorld* getPhysicsWorld() const; // null when the game has none
    Titlebar* getTitlebar() const { return titlebar; }
    void setGameScene(VeskGameScene* scene) { gameScene = scene; }
    bool getIsInGame() const { return isInGame; }
    void setIsInGame(bool inGame) { isInGame = inGame; }
    GameModeEnum getCurrentGameMode() const { return currentGameMode; }
    void setCurrentGameMode(GameModeEnum mode) { currentGameMode = mode; }

    // --- Facts and settings
    bool showDebug() const;                    // a development build, or switched on for the account
    bool isThisPhone() const;                  // a small or a very wide screen
    float getDeviceScreenWidthInPoint() const; // inches
    float getDeviceScreenHeightInPoint() const;
    bool isMainLanguage() const;
    bool isKRW() const; // what the parent pays in
    bool isJPY() const;
    bool isCNY() const;
    bool haveToApplyChinaPolicy202110() const { return true; }
    bool needToShowSchoolTimer() const { return false; }
    int getCurrentFreechoiceGameLevel(const std::string& gameName) const;
    int getUserMaxLevel() const;
    void cummulateNonPlayingSeconds();
    bool isStartingPlay() const { return startingPlay; }
    void setStartingPlay(bool starting) { startingPlay = starting; }
    bool getBGMOn() const;
    void setBGMOn(bool on);
    bool getSchoolUI() const { return schoolUIOn; }
    void setSchoolUI(bool on) { schoolUIOn = on; }
    void setSchoolTimerOn(bool on) { schoolTimerOn = on; }
    void setSchoolTimerLength(int minutes) { schoolTimerLength = minutes; }
    void setSchoolAutoSyncOn(bool on) { schoolAutoSyncOn = on; }
    bool getBackKeyEnabled() const { return backKeyEnabled; }
    void setBackKeyEnabled(bool enabled) { backKeyEnabled = enabled; }
    void forceReloadViews() { needReloadViews = needReloadModeSelection = true; }

    // --- The running game; null without one. Its holder scene has the game, its title
    // bar, the reactions and the result.
    bool isInGame = false;
    GameModeEnum currentGameMode = GameModeEnum::none;
    VeskGameInfoCC* currentGameInfo = nullptr;
    VeskGameScene* gameScene = nullptr;
    engine::Scene* gameRootScene = nullptr;
    Titlebar* titlebar = nullptr;
    MonsterInformationCC* currentMonster = nullptr;
    bool gameJustCompleted = false;

    bool startingPlay = false, backKeyEnabled = true;
    bool needReloadViews = false, needReloadModeSelection = false;
    float titleBarHeight = 96;
    std::vector<engine::Ref<engine::Scene>> slideScenes;
    engine::Ref<ReactionViewCC> reactionView;
    engine::Ref<PlayTimerCC> playTimer;
    std::string pendingDeepLink; // until the home scene stands

    // Stored by saveDefaults()
    bool schoolUIOn = false, schoolTimerOn = false, schoolAutoSyncOn = false;
    int schoolTimerLength = 10;

private:
    AppController();
    void measureScreen();
    bool isComingBack(const engine::Scene* scene) const;

    // Into a game
    bool enterGame(VeskGameInfoCC* info);
    void copyChildOptions();
    bool beginGame(VeskGameScene* scene, bool physics);
    void playPrompt() const;
    void noteStart(int level);
    void setTitlebar(Titlebar* bar);
    float placeGame(float scale);
    void addAppGame(int level);
    bool enterTest(const std::string& gameName, bool physics);
    void placeTest(Titlebar* bar, int level);
    void playLevelMusic(int level);
    void playGameMusic(int level);

    // Out of it
    void bookPlayingTime();
    void closeBooks();
    void forgetGame();
    bool goHomeForBreak();
    void leaveGame();
};
