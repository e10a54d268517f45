#pragma once

#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/boards/matrix/matrix_layout.h"

namespace HalvoGameCommon
{
class Onlooker;
}

namespace HalvoGameCommon::Matrix
{

class MatrixObject;

// Picture Grid: a table with pictures at the heads of its rows and columns. Each loose piece belongs where its two
// meet.
class MatrixScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override { startBoard(); }
    bool showHint() override { return revealFirstBlank(true); }
    void hideHint() override { revealFirstBlank(false); }

    const std::vector<MatrixObject*>& getBoardPieces() const { return boardPieces_; }
    const std::vector<MatrixObject*>& getOptions() const { return options_; }

private:
    void addBackground();
    bool hasRoomForOnlooker() const;

    void startBoard();
    MatrixObject* addPiece(const Matrix_boardobj& what, Vec2 home);
    void showBoardPieces();
    void showGivenCells();
    void showOptions();
    bool revealFirstBlank(bool shown);

    bool pickUp(MatrixObject* option);
    void follow(MatrixObject* option);
    void sendBack(MatrixObject* option);
    void solve();

    MatrixLists lists_;
    std::vector<Problem> problems_;
    size_t problem_ = 0;
    Layout layout_;
    bool isDragging_ = false;

    Node* table_ = nullptr;
    Onlooker* onlooker_ = nullptr;
    std::vector<MatrixObject*> boardPieces_, options_;
};

} // namespace HalvoGameCommon::Matrix
