#pragma once

#include <memory>

#include "tools/play/finger.h"

class VeskGameStateCC;

// Plays a game as a child would who knows all answers. It may ask the scene anything, but acts only by its finger.
// It lies beside the game's tests, in a file that ends in _player.cpp:
//
//     struct CountingPlayer : PlayerOf<CountingScene> {
//         void move() override { answer(scene->getProblem().count); }
//     };
//     static const Plays<CountingPlayer> counting;
//
// Each run of a game gets a new one.
class Player : public Finger
{
public:
    // Looks at the game as it stands, whatever was touched before, and makes the next move, or none while there is
    // nothing to do. It is asked again and again until the problem is closed; a move that is waiting by then is
    // dropped.
    virtual void move() = 0;
    // Gives one wrong answer. False: this game, or this problem, has none.
    virtual bool moveWrong() { return false; }

    // What the film that explains the game shows, where its first problem alone tells too little or too much.
    struct Film {
        int problems = 1;
        int moves = 0; // of the last problem; 0: all
    };
    virtual Film getFilm() const { return {}; }

    virtual bool isReady() const;                   // for a move: the game has said that its problem stands
    virtual bool isWon() const;                     // at the end: all problems are solved
    virtual bool mayFidget() const { return true; } // false where the child is to keep its fingers still

protected:
    static const VeskGameStateCC& getState();
    // For the end of a move, where the game takes its time to call an answer right or wrong.
    void awaitVerdict();

private:
    friend class Solver;
    std::function<bool()> isJudged_; // since the move began
};

template <class GameScene>
class PlayerOf : public Player
{
public:
    using Played = GameScene; // or any class derived from it
    GameScene* scene = nullptr;
};

struct PlayerMaker {
    std::function<bool(Node*)> plays;
    std::function<std::unique_ptr<Player>(Node*)> make;
};
std::vector<PlayerMaker>& getPlayerMakers();

template <class GamePlayer>
struct Plays {
    Plays()
    {
        using Played = typename GamePlayer::Played;
        getPlayerMakers().push_back({[](Node* node) { return dynamic_cast<Played*>(node) != nullptr; },
                                     [](Node* node) {
                                         auto player = std::make_unique<GamePlayer>();
                                         player->scene = dynamic_cast<Played*>(node);
                                         return player;
                                     }});
    }
};
