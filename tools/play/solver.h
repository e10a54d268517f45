#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/scene/node.h"

class Driver;
class GameControllerResponder;
class Player;

// Lets the running game's player play, and fails where a child would be stuck. It hears the game through the app's
// responder.
class Solver
{
public:
    explicit Solver(Driver& driver);
    ~Solver();

    void step();       // one move
    void solve();      // the problem at hand
    bool solveWrong(); // false: the game knows no wrong answer
    void finish();     // to the game's end
    void solveAll();   // the same, and it must be won

    Player& getPlayer();                        // of the game that runs
    bool isOver() const;                        // the game has reported its end
    int getTouches() const { return touches_; } // of all moves
    int getMisses() const;                      // that the game has counted
    float getSlowestAnswer() const;             // seconds from a touch until it counted as right, at most

    // Runs while the finger is down: when it has landed, and half way through a drag. When it returns true, the finger
    // is gone and the move with it.
    std::function<bool(bool isDragging)> onTouching;

private:
    class Listener;
    bool awaitTurn(); // false: the game has ended instead
    void attempt(const std::function<void()>& move);
    void fidget();
    int getProblem() const;
    std::string describeProblem() const;

    Driver& driver_;
    GameControllerResponder* appsResponder_;
    std::unique_ptr<Listener> listener_;
    std::unique_ptr<Player> player_;
    const engine::Node* played_ = nullptr;
    int playedGame_ = 0, touches_ = 0;
};
