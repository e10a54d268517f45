#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/measuring/beads_play/beads_problems.h"

namespace HalvoGameCommon::BeadsPlay
{

class BeadRope;
class BeadsPlayBeads;

// Multiplication Beads: a times table lies about on beads. The child drags a rope's head through them in their order; a
// bead whose turn it isn't is only pushed away. At the end the rope lies straight, and each bead tells its product.
class BeadsPlayScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;
    void handleQuit() override;
    void update(float seconds) override;

    bool isOpen() const { return phase_ == Phase::threading; }
    bool canDrag() const;
    BeadRope* getRope() const { return rope_; }
    const std::vector<BeadsPlayBeads*>& getBeads() const { return beads_; } // in the order of their threading
    size_t countThreaded() const { return threaded_; }

private:
    // In `ending` the rope goes its own way; in `intro` and `explaining` it lies still.
    enum class Phase { intro, threading, ending, explaining };

    Size getField() const; // below the title bar

    void initStage();
    void showIntro();
    void initBeads();

    bool takeHead(Touch* touch);
    void dragHead(Touch* touch);
    void keepHeadOnField();
    void carryBeads();
    void promptIfIdle(float seconds);
    void showHand();

    void checkCollide(Vec2 direction);
    void onCorrect();
    void onWrong(BeadsPlayBeads* bead, Vec2 direction);

    void freeze();
    void solve();
    void explain();

    std::vector<Problem> problems_;
    size_t problem_ = 0, threaded_ = 0;
    Phase phase_ = Phase::intro;
    bool isDragging_ = false;
    float idleTime_ = 0;

    Node *board_ = nullptr, *gameLayer_ = nullptr;
    BeadRope* rope_ = nullptr;
    std::vector<BeadsPlayBeads*> beads_;
};

} // namespace HalvoGameCommon::BeadsPlay
