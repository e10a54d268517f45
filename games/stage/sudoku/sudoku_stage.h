/*
 * Declares the stage that joins board, tray, dragging and hints. init builds what is seen and
 * start_game adds the drag control, so the stage does not count as playing in between.
 */
#pragma once

#include "gamekit/dragging/item_drag_control.h"
#include "games/stage/common/problem_stage.h"
#include "games/stage/common/stage_spine.h"
#include "games/stage/sudoku/sudoku_board.h"
#include "games/stage/sudoku/sudoku_item.h"

namespace HalvoGameCommon::Sudoku
{

// A puzzle with its tray, which never runs out of pieces. A drop is judged by the stored solution.
class Sudoku_stage : public ProblemStage
{
public:
    bool init(const Puzzle& puzzle, Size size);
    void start_game() override;

    Sudoku_board* getBoard() const { return board_; }
    // The value must lie between 1 and the grid's size.
    Sudoku_item* getTrayItem(int value) const { return trayItems_[value - 1]; }
    bool isPlaying() const { return dragControl_ && !board_->getPuzzle().isComplete(); }

private:
    Sudoku_item* addItem(int value, Vec2 middle);
    void changeNumberIconState(eNumberIconState state);
    void processItemDragControl();
    void pickUp(Sudoku_item* item);
    void arrive(Sudoku_block* block, Sudoku_item* item);
    void processItemPlacedSuccess(Sudoku_block* block, Sudoku_item* item);
    void processItemPlacedWrong(Sudoku_block* block, Sudoku_item* item);
    void hideItemWrong();
    void startHintTimer();
    void showHint();
    void hideHint();
    Vec2 getPlaceOf(const Sudoku_block* block) const;
    std::string getCubeAnimation(const std::string& kind) const;

    Sudoku_board* board_ = nullptr;
    // The piece now lying in the tray for each value, at index value - 1. pickUp replaces the
    // entry, so a dragged piece is not in here.
    std::vector<Sudoku_item*> trayItems_;
    // The piece left on its cell after a wrong drop, or null.
    Sudoku_item* wrongItem_ = nullptr;
    ItemDragControl* dragControl_ = nullptr;
    eNumberIconState iconState_ = eNumberIconState::number;
    // Back to 0 after a right drop or a reveal.
    int wrongCount_ = 0; // in a row
    // Kept between hints, and chosen anew once it is filled.
    Sudoku_block* hintBlock_ = nullptr;
    StageSpine *hintCube_ = nullptr, *hintGlow_ = nullptr;
};

} // namespace HalvoGameCommon::Sudoku
