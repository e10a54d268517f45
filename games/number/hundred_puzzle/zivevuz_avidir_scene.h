#pragma once

#include "games/number/common/board_scene.h"

namespace ZivevuzAvidir
{

using NumberGames::BoardPiece;

// Hundred Puzzle: pieces cut from the board of 1 to 100 go back to their numbers.
class ZivevuzAvidirScene : public NumberGames::BoardScene
{
public:
    bool init() override;
    void handleStart() override;

private:
    void fillBoard();
    bool snapWithin(BoardPiece* piece, float reach);
    void drop(BoardPiece* piece);

    NumberGames::Shape uncut_;
};

} // namespace ZivevuzAvidir
