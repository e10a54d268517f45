#pragma once

#include <string>

#include "engine/engine.h"
#include "menus/progress_indicator_cc.h"

class HintButton;
class VeskGameScene;
class VeskGameStateCC;

namespace engine
{
class Button;
}

// Above a running game: the way back, how the child came here, the game with its level, its
// progress, and help.
class Titlebar : public Node
{
public:
    bool init() override;

    virtual void setGameName(const std::string& title, int level, bool helpButton); // fills the bar
    virtual void setGameState(VeskGameStateCC* state);
    virtual void setGameScene(VeskGameScene* scene) { gameScene = scene; }
    virtual ProgressIndicatorCC* getProgressIndicator() { return progressIndicator; }

    void enableHintButton(); // help is offered after a wrong answer
    void disableHintButton();

protected:
    // The way out of the game, as is the device's back key. A thumb that rests on it while the other hand plays doesn't
    // want to leave.
    Button* createBackButton(const std::string& normal, const std::string& pressed = "");
    virtual void onLogoTouchEnd(Widget* sender, TouchEvent event); // that button
    virtual void quitGame();                                       // what both ways back do
    Layout* createRow(Color color);                                // gives the bar its size, and fills it

    VeskGameScene* gameScene = nullptr;
    Ref<ProgressIndicatorCC> progressIndicator;
    float widestMode = 1000; // of the text in its pill

private:
    void addToRow(Widget* widget, const Layout::Parameter& margin);
    void addBackButton();
    void addSeparator(float left);
    void addModePill();
    void addNameBox(std::string title, int level);
    void addHintButton();
    void listenForBackKey();
    void listenForPlay();

    bool isMonsterQuizBar_ = false, isDaysAndWeeks_ = false;
    Layout* barLayout_ = nullptr; // all but the hint button, from the left
    Button* backButton_ = nullptr;
    double backPressedAt_ = 0; // seconds
    HintButton* hintButton_ = nullptr;
};
