#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/drills/falling_blocks/falling_blocks_problems.h"

namespace HalvoGameCommon::FallingBlocks
{

class FallingBlocksCandyMachine;
class FallingBlocksDotFrame;

// Candy Machine: sums and differences wait as rows of candy boxes in a machine. One row after another drops to its
// foot, where dots show it, and the child answers on the pad.
class FallingBlocksScene : public HalvoGameScene
{
public:
    bool init() override;
    void handleStart() override;
    bool showHint() override;
    void hideHint() override;

    const FallingBlocksProblem& getProblem() const { return problems_[solved_]; }
    bool isOpen() const { return isOpen_; }

private:
    size_t getEndOfHalf() const;
    void resetProblems();
    void startProblem();
    void resetCurrentProblem();

    void checkAnswer(const std::string& answer);
    void onCorrect();
    void onMiss();
    void goToNextProblem();

    std::vector<FallingBlocksProblem> problems_;
    size_t solved_ = 0;
    bool isOpen_ = false; // the child can answer

    FallingBlocksCandyMachine* machine_ = nullptr;
    FallingBlocksDotFrame* dotFrame_ = nullptr;
    HalvoNumberPadBaseCC* pad_ = nullptr;
    Node* shade_ = nullptr; // over the pad, from a right answer until the next problem
};

} // namespace HalvoGameCommon::FallingBlocks
