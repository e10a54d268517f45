/*
 * Declares a division stage whose play has two modes, sweeping bears on a grid and keying a
 * number, told apart by a flag. Four flags together hold its progress, and the public queries read
 * them, the grid, the pad and the count of filled bags without changing anything. As a
 * ProblemStage it is started and closed from outside through the two overridden methods.
 */
#pragma once

#include "games/stage/block_division/bear_grid.h"
#include "games/stage/block_division/block_division_jellybag.h"
#include "games/stage/block_division/block_division_problems.h"
#include "games/stage/common/answer_pad.h"
#include "games/stage/common/guide_hand.h"
#include "games/stage/common/problem_stage.h"

namespace HalvoGameCommon::BlockDivision
{

// The child sweeps bears into groups, each of which fills a bag, and keys how many bags that makes.
class BlockDivision_stage : public ProblemStage
{
public:
    // A group is judged `checkDelay` seconds after its last stroke.
    bool init(const Problem& problem, const Flavor& flavor, float checkDelay, Size size);
    void start_game() override;
    void show_stage_ending(std::function<void()> then) override;

    const Problem& getProblem() const { return problem_; }
    BearGrid* getGrid() const { return grid_; }
    size_t getFilledBags() const { return filledBags_; }
    // True only between strokes of a running stage: it turns false while a drag is under way as
    // well as before the start, after the finish and in keypad mode.
    bool isGrouping() const { return started_ && !finished_ && !keypadMode_ && !dragging_; }
    // Follows the pad's pointer, which is null until a pad has been set, so ask only once the
    // keypad exists.
    bool isAsking() const { return numberPad_->isShown(); }

private:
    float createShelf(const Flavor& flavor); // its width
    void createCounter(Size area);
    void createEquation(const Flavor& flavor, float width);
    void createKeypad();

    void processDrag();
    bool checkStartDrag(Vec2 worldPoint);
    void processDragging(Vec2 worldPoint);
    void enterCell(Cell cell);
    void processDragend();
    void processCheckBear();

    void changeGamemodeKeypad();
    void changeGamemodeGame();

    void startHintTimer();
    void showHint();
    void clearHintTimer();

    Problem problem_;
    float checkDelay_ = 0;
    bool started_ = false, finished_ = false, keypadMode_ = false, dragging_ = false;
    Cell dragStart_, dragCurrent_;
    BearGrid* grid_ = nullptr;
    std::vector<BlockDivision_jellybag*> bags_;
    size_t filledBags_ = 0;
    Node *bagNode_ = nullptr, *equationNode_ = nullptr, *dimLayer_ = nullptr;
    Label *instructionLabel_ = nullptr, *answerLabel_ = nullptr;
    Button* answerBox_ = nullptr;
    AnswerPad* numberPad_ = nullptr;
    GuideHand* guideHand_ = nullptr;
};

} // namespace HalvoGameCommon::BlockDivision
