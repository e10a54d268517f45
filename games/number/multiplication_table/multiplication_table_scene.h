#pragma once

#include <map>
#include <optional>

#include "games/number/common/board_scene.h"
#include "games/number/multiplication_table/times_table.h"

namespace MultiplicationTable
{

using NumberGames::BoardPiece;
class AimMarks;

// Times Table: the table of 0 × 0 to 10 × 10 has gaps; each piece goes to empty cells with its products.
class MultiplicationTableScene : public NumberGames::BoardScene
{
public:
    bool init() override;
    void handleStart() override;

    const OpenCells& getOpenCells() const { return open_; }

private:
    void fillBoard();
    void showProblem();

    std::optional<Cell> findRoomUnder(const BoardPiece* piece) const;
    void aim(BoardPiece* piece);
    void drop(BoardPiece* piece);
    void fakeSnap(BoardPiece* piece, Cell cell);
    void onPlaced();

    std::vector<Problem> problems_;
    size_t current_ = 0;
    OpenCells open_;
    std::map<Cell, BoardPiece*> fillers_;
    AimMarks* marks_ = nullptr;
    Label* product_ = nullptr;
};

} // namespace MultiplicationTable
