#pragma once

class VeskGameInfoCC;

// The app's hub.
class AppController
{
public:
    static AppController* getInstance();
    static AppController* sharedAppController() { return getInstance(); }

    bool showDebug() const;   // a development build, or switched on for the account
    bool isThisPhone() const; // a small or a very wide screen
    void finish();            // ends the app

    void handleTransitionToTitlePage();
    void handleTransitionToParentPage(int page);

    bool getIsInGame() const { return isInGame; }
    void setIsInGame(bool inGame) { isInGame = inGame; }
    bool getBGMOn() const { return bgmOn; }
    void setBGMOn(bool on) { bgmOn = on; }

    VeskGameInfoCC* currentGameInfo = nullptr;
    bool isInGame = false, bgmOn = true, needReloadViews = false;

private:
    AppController() = default;
};
