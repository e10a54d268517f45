#pragma once

#include "games/stage/sudoku/sudoku_block.h"
#include "games/stage/sudoku/sudoku_puzzle.h"

namespace HalvoGameCommon::Sudoku
{

class Sudoku_board : public Node
{
public:
    bool init(const Puzzle& puzzle);

    const Puzzle& getPuzzle() const { return puzzle_; } // as it stands
    const std::vector<Sudoku_block*>& getBlocks() const { return blocks_; }
    bool isFilled(const Sudoku_block* block) const { return !puzzle_.blankCells[block->index]; }
    std::vector<Sudoku_block*> findHintBlocks() const; // deducible or revealed

    void fill(Sudoku_block* block);
    void reveal(Sudoku_block* block);
    void showDeducible(bool shown); // for developers

    // Frames for a second the box, row and column in which that value stands already.
    void showWrongRects(const Sudoku_block* target, int value);

private:
    void addLines();
    Node* addLine(Vec2 from, Vec2 to, float width, Color color, int z);
    void showBlocks();
    void frame(int oneCorner, int otherCorner);
    void hideWrongRects();

    Puzzle puzzle_;
    std::vector<Sudoku_block*> blocks_;
    std::vector<Node*> wrongRectLines_;
    bool showsDeducible_ = false;
};

} // namespace HalvoGameCommon::Sudoku
