#pragma once

#include "app/vesk_game_scene.h"

// What the three ways to practise share. They fill the play area, under a ChallengeTitlebar.
class PracticeScene : public VeskGameScene
{
public:
    void handleQuit() override;
    bool takesAnswers() const;

protected:
    bool setUp(const std::string& screenName, const std::string& background);
    void showTitle(const std::string& unitKey); // its topic, and its place in that

    void awaitAnswer();
    bool takeAnswer(bool correct); // and no touch from then on. False: none was awaited
    void tellLastAnswer();         // that it is taken: from here on the quiz counts
    void finishChallenge();        // at most once, and not after the child has left
    bool isOver() const { return isOver_; }

private:
    bool awaitsAnswer_ = false, isOver_ = false;
};
