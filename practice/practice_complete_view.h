#pragma once

#include <array>

#include "engine/engine.h"

class MainMenuTitlebarCompleteView;
class PracticeResultBar;
class TalkingDoctor;

namespace engine
{
class Button;
}

// The end of a practice. First it dims the game; then the doctor counts the right answers, and
// the child collects the trophies for them.
class PracticeCompleteView : public Node
{
public:
    static PracticeCompleteView* create() { return make<PracticeCompleteView>(); }
    bool init() override;
    void onEnter() override;

private:
    void showResult();
    void countUp();
    void countDown();
    void placeTrophy(size_t index);
    void celebrate();
    void showHand();
    void collectTrophy(Button* trophy);
    void showNextButton();
    void goBack();
    void leave();

    int solved_ = 0, total_ = 0, trophyCount_ = 0, collected_ = 0;
    Node *completion_ = nullptr, *background_ = nullptr;
    MainMenuTitlebarCompleteView* titlebar_ = nullptr;
    TalkingDoctor* doctor_ = nullptr;
    PracticeResultBar* bar_ = nullptr;
    std::array<Sprite*, 3> slots_{};
    std::vector<Button*> trophies_;
    bool wantsHand_ = true, isLeaving_ = false;
};
