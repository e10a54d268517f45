/*
 * Lays out the grid and keeps its own copy of the puzzle, whose blank flags are the state of play.
 * Filling a cell, revealing one or switching the deducible display changes a flag and then redraws
 * every cell, because one filled cell can make others deducible. Conflict frames are apart from
 * this: they are temporary lines above the grid, removed by a timer or by the next wrong drop.
 */
#include "games/stage/sudoku/sudoku_board.h"

#include <algorithm>

namespace HalvoGameCommon::Sudoku
{

static constexpr float kLargeCell = 306, kSmallCell = 210, kThinLine = 4, kThickLine = 10, kRim = 36;
static constexpr Color kGridLine{180, 180, 180}, kConflictFrame{223, 114, 98};
enum { kGridLineZ = 100, kBoxLineZ, kConflictZ };
static constexpr int kConflictTag = 829373;

bool Sudoku_board::init(const Puzzle& puzzle)
{
    puzzle_ = puzzle;
    float side = puzzle.gridSize == 4 ? kLargeCell : kSmallCell, whole = side * float(puzzle.gridSize);
    setContentSize({whole, whole});
    auto* rim = place(this, NineSlice::create(getImagePath_ui("board_rim.png")), getMiddle(this));
    rim->setContentSize({whole + 2 * kRim, whole + 2 * kRim});

    for (int cell = 0; cell < puzzle.countCells(); ++cell) {
        // Rows count downwards but y grows upwards, so the row is taken off the full height. In a
        // 4 x 4 grid, cell 5 is row 1, column 1: x is 306 * 1.5 = 459 and y is 1224 - 459 = 765.
        Vec2 middle(side * (float(puzzle.getColumn(cell)) + 0.5f), whole - side * (float(puzzle.getRow(cell)) + 0.5f));
        blocks_.push_back(place(this, make<Sudoku_block>(cell, puzzle.cellValues[cell], side), middle));
    }
    addLines();
    showBlocks();
    return true;
}

void Sudoku_board::addLines()
{
    int size = puzzle_.gridSize;
    float whole = getContentSize().width;
    for (int i = 0; i <= size; ++i) {
        float at = whole * float(i) / float(size);
        auto add = [this](Vec2 from, Vec2 to, bool endsBox) {
            endsBox ? addLine(from, to, kThickLine, kInk, kBoxLineZ)
                    : addLine(from, to, kThinLine, kGridLine, kGridLineZ);
        };
        add({at, 0}, {at, whole}, i % (size / 2) == 0);
        add({0, at}, {whole, at}, i % 2 == 0);
    }
}

// To the right or upwards.
Node* Sudoku_board::addLine(Vec2 from, Vec2 to, float width, Color color, int z)
{
    // Adding the width on both axes gives the line its thickness and lengthens it by half the
    // width at each end, so that lines meet in full corners. From (0, 0) to (1224, 0) with width
    // 10 it measures 1234 x 10.
    return place(this, ColorLayer::create(color, Size(to - from + Vec2(width, width))), from.lerp(to, 0.5f),
                 anchor::middle, z);
}

// --- Cells

void Sudoku_board::showBlocks()
{
    using enum Sudoku_block::Look;
    for (Sudoku_block* block : blocks_) {
        bool isFaint = block->hintShown || (showsDeducible_ && puzzle_.isDeducible(block->index));
        block->show(isFilled(block) ? filled : isFaint ? faint : empty);
    }
}

void Sudoku_board::fill(Sudoku_block* block)
{
    puzzle_.blankCells[block->index] = false;
    // Without this, findHintBlocks would go on offering the cell after it is filled.
    block->hintShown = false;
    showBlocks();
}

void Sudoku_board::reveal(Sudoku_block* block)
{
    block->hintShown = true;
    showBlocks();
}

void Sudoku_board::showDeducible(bool shown)
{
    showsDeducible_ = shown;
    showBlocks();
}

std::vector<Sudoku_block*> Sudoku_board::findHintBlocks() const
{
    std::vector<Sudoku_block*> found;
    for (Sudoku_block* block : blocks_)
        if (block->hintShown || puzzle_.isDeducible(block->index)) found.push_back(block);
    return found;
}

// --- Conflicts

void Sudoku_board::showWrongRects(const Sudoku_block* target, int value)
{
    // Clears the frames and tints of an earlier wrong drop, which may belong to other cells.
    hideWrongRects();
    int cell = target->index;
    // The cells come in ascending order, so the first and last are opposite corners of the box.
    std::vector<int> box = puzzle_.getBoxCells(cell);
    if (std::ranges::any_of(box, [&](int other) { return puzzle_.shows(other, value); }))
        frame(box.front(), box.back());

    for (const auto& line : {puzzle_.getRowCells(cell), puzzle_.getColumnCells(cell)}) {
        auto clash = std::ranges::find_if(line, [&](int other) {
            // A clash within the target's own box is passed over, since the box's frame shows it
            // already.
            return puzzle_.shows(other, value) && puzzle_.getBox(other) != puzzle_.getBox(cell);
        });
        if (clash == line.end()) continue;
        frame(cell, *clash);
        // Only cells of this row or column are tried, so the range between the two numbers takes
        // in no cell from elsewhere.
        for (int other : line)
            if (other >= std::min(cell, *clash) && other <= std::max(cell, *clash)) blocks_[other]->showWrong(true);
    }
    // Restarting gives a new conflict its full second, even if it comes while an earlier one is
    // showing.
    restartTimer(this, kConflictTag, 1, [this] { hideWrongRects(); });
}

void Sudoku_board::frame(int oneCorner, int otherCorner)
{
    Rect around = blocks_[oneCorner]->getBoundingBox().unite(blocks_[otherCorner]->getBoundingBox());
    Vec2 low = around.origin, high(around.maxX(), around.maxY()), left(low.x, high.y), right(high.x, low.y);
    // Each pair runs to the right or upwards, as addLine needs for a positive size.
    for (auto [from, to] : {std::pair(low, right), {low, left}, {left, high}, {right, high}}) {
        Node* line = addLine(from, to, kThickLine, kConflictFrame.withAlpha(0), kConflictZ);
        line->setName("conflict");
        line->runAction(act::fadeIn(0.05f));
        wrongRectLines_.push_back(line);
    }
}

void Sudoku_board::hideWrongRects()
{
    // The list is emptied as it is read, so no line is faded twice by a later call.
    for (Node* line : std::exchange(wrongRectLines_, {})) fadeAway(line, 0.05f);
    for (Sudoku_block* block : blocks_) block->showWrong(false);
}

} // namespace HalvoGameCommon::Sudoku
