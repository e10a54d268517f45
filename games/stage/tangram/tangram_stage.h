#pragma once

#include "gamekit/dragging/item_drag_control.h"
#include "games/stage/common/guide_hand.h"
#include "games/stage/common/problem_stage.h"
#include "games/stage/tangram/tangram_board.h"
#include "games/stage/tangram/tangram_piece.h"

namespace HalvoGameCommon::Tangram
{

// The child turns the pieces and drags them into the silhouette.
class Tangram_stage : public ProblemStage
{
public:
    bool init(const Problem& problem, bool isFirstProblem, Size size, float visibleWidth);
    void start_game() override;
    void show_stage_ending(std::function<void()> then) override;
    void debugShowDebug();

    bool isPlaying() const { return dragControl_->isDragEnabled(); }
    Tangram_piece* findFreePiece() const;                         // the first one, or null
    Tangram_slot* findFreeSlot(const Tangram_piece* piece) const; // its own or its twin's, or null
    static bool fits(const Tangram_slot* slot, const Tangram_piece* piece);

private:
    void processItemDragControl();
    void showBoard();
    void placeAutomatically(std::vector<int> types); // from the last one
    void beginPlay();

    void selectNewPiece(Tangram_piece* piece);
    void acceptDrop(Tangram_piece* piece, Tangram_slot* slot);
    void refuseDrop(Tangram_piece* piece, bool overSlot, float distance);

    void startHintTimer();
    void stopHintTimer();
    void showHint();

    int pieceCount_ = 0, missCount_ = 0;
    bool isFirstProblem_ = false, debugMode_ = false;
    float visibleWidth_ = 0;
    Tangram_board* board_ = nullptr;
    std::vector<Tangram_piece*> pieces_; // by type
    Tangram_piece* selected_ = nullptr;
    ItemDragControl* dragControl_ = nullptr;
    GuideHand* guideHand_ = nullptr;
};

} // namespace HalvoGameCommon::Tangram
