#pragma once

#include "games/stage/sudoku/sudoku_value.h"

namespace HalvoGameCommon::Sudoku
{

// A cell of the board.
class Sudoku_block : public Node
{
public:
    enum class Look { empty, faint, filled };

    bool init(int index, int value, float side);
    void show(Look look);
    void showDragover(bool over);
    void showWrong(bool wrong);

    int index = 0, value = 0;
    bool hintShown = false; // its answer was given away after wrong drops
    Sudoku_value* face = nullptr;

private:
    Node *background_ = nullptr, *wrongLayer_ = nullptr, *dragOverLayer_ = nullptr;
};

} // namespace HalvoGameCommon::Sudoku
