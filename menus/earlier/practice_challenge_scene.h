#pragma once

#include <vector>

#include "ui/vesk_layer.h"

class ChallengeIcon;
class MainMenuTitlebar;
class TalkingDoctor;

// The daily challenge: a doctor offers the three games of the day's unit, and when all are
// cleared its quiz.
class PracticeChallengeScene : public VeskLayer
{
public:
    static Scene* createScene();
    bool init() override;
    void onEnter() override;
    void onExit() override;
    void backKeyPressed() override;

private:
    void refreshView();
    void addGames();
    void dropGames();
    void endGames();
    void dropChallenge();
    void startGame(int index);
    void startChallenge();
    void drawDebugPanel();

    MainMenuTitlebar* titlebar = nullptr;
    TalkingDoctor* doctor = nullptr;
    Node* offers = nullptr; // the icons, and the steps that move them
    std::vector<ChallengeIcon*> gameIcons;
};
