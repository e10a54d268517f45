#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/patterns/number_puzzle/level_data.h"

namespace HalvoGameCommon::woodenpuzzles
{

class DeckBase;
class GameBoard;
class WoodPiece;

// Number Puzzle: the child drags wooden pieces from the tray to their hollows, where they drop in as soon as they are
// near. A board is a problem, and there are no wrong answers.
class OrderedPuzzleScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override;

    GameBoard* getBoard() const { return board_; }
    DeckBase* getTray() const { return tray_; }

private:
    void addBackdrop();
    void addLeaves(const std::string& picture, float y, float anchorY);

    void startWorksheet();
    void openWorksheet();
    void touchPiece(const WoodPiece* piece);
    void movePiece(WoodPiece* piece);
    void refillTray();

    void handleCorrectAnswer();
    void handleNext();

    const std::string& getSkin() const { return worksheets_[worksheetIndex_].board.skin; }

    std::vector<WorksheetData> worksheets_;
    size_t worksheetIndex_ = 0, piecesLeft_ = 0;
    Node* gameLayer_ = nullptr;
    GameBoard* board_ = nullptr;
    DeckBase* tray_ = nullptr;
};

} // namespace HalvoGameCommon::woodenpuzzles
