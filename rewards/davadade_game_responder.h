#pragma once

#include "app/game_controller_responder.h"

// Hears how every game goes: counts, praises, sees to the title bar and the answer pad, and at
// the end keeps the books and shows the result.
class DavaDadeGameResponder : public GameControllerResponder
{
public:
    void onStartNewGame() override;
    void onBeginWithTotalProblems(int count) override;
    void onGameComplete() override;
    void onReady() override;
    void onAnswerEntered(std::string& answer) override;
    int onSolve() override;
    void onHint() override;
    void onMiss() override;
    void onResume() override;
    void onPause() override;
    void onNextProblem() override;
    void setCorrectAnswer(int answer) override;
    bool bookFinishedGame() override;

    void reset(); // forgets all children

private:
    void bookGame();

    bool isBooked_ = false;
};
