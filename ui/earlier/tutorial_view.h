#pragma once

#include <deque>
#include <string>

#include "engine/engine.h"

namespace engine
{
class Button;
}

// Pictures that tell how a game is played, one after the other. The view goes after the last.
class TutorialView : public Layer
{
public:
    static TutorialView* create();
    bool init() override;

    // Adds the game's pictures. False: there is nothing to show.
    bool setupTutorial(const std::string& gameName);
    void onEnterTransitionDidFinish() override;

private:
    void advance(); // a tap or the button; waits for no fade
    void fadeInNext();
    void showButton(const std::string& kind);

    std::deque<std::string> pictureQueue_;
    ColorLayer* background_ = nullptr;
    Sprite* currentPicture_ = nullptr;
    Button* nextButton_ = nullptr;
    bool busy_ = false;
};
