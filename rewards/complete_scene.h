#pragma once

#include <vector>

#include "engine/engine.h"

class StarCount;

// The result of a game, over the finished game: a board drops in with the stars that were won,
// they are counted into the child's total, and the done button leaves the game.
class CompleteScene : public Node
{
public:
    static Scene* createScene(); // to add over the game; it's no scene to run
    bool init() override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;

    void showMapPiecePopup();

private:
    void addDimLayer();
    void addBoard();
    void addStars();
    void addDebugSwitches();

    void animateSoftLanding();
    void collectStars();
    void pressedDoneFromCompleteScene();

    Node *dimLayer = nullptr, *board = nullptr, *starRow = nullptr, *legGroup = nullptr;
    std::vector<Sprite*> stars;
    bool donePressed = false;
    enum { nothing, timerLock, timerDateUpdate } debugAtEnd = nothing;
};
