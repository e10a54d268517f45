#pragma once

#include "rewards/star_board_result.h"

// The result of a game, over the finished game: a board drops in with the stars that were won,
// they are counted into the child's total, and the done button leaves the game.
class CompleteScene : public StarBoardResult
{
public:
    static Scene* createScene() { return wrapInScene(make<CompleteScene>(), "CompleteScene"); }
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;

    void showMapPiecePopup();

private:
    void decorateBoard();
    void addDebugSwitches();

    void plantLegs();
    void collectStars();
    void pressDone() override;

    Node* legGroup_ = nullptr;
    enum { nothing, timerLock, timerDateUpdate } debugAtEnd_ = nothing;
};
