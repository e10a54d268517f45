/*
 * Declares the draggable piece, whose value is compared with the cell's to judge a drop.
 */
#pragma once

#include "games/stage/sudoku/sudoku_value.h"

namespace HalvoGameCommon::Sudoku
{

// A piece to drag.
class Sudoku_item : public Node
{
public:
    bool init(int value);
    void showStartAnim();
    void showDragover(bool over);

    int value = 0;
    Sudoku_value* face = nullptr;
};

} // namespace HalvoGameCommon::Sudoku
