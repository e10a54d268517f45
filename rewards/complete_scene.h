#pragma once

#include <vector>

#include "rewards/result_overlay.h"

// The result of a game, over the finished game: a board drops in with the stars that were won,
// they are counted into the child's total, and the done button leaves the game.
class CompleteScene : public ResultOverlay
{
public:
    static Scene* createScene() { return wrapInScene(make<CompleteScene>(), "CompleteScene"); }
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;

    void showMapPiecePopup();

private:
    void addBoard();
    void addStars();
    void addDebugSwitches();

    void plantLegs();
    void collectStars();
    void pressDone() override;

    Node *board = nullptr, *starRow = nullptr, *legGroup = nullptr;
    std::vector<Sprite*> stars;
    enum { nothing, timerLock, timerDateUpdate } debugAtEnd = nothing;
};
