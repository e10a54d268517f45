#pragma once

#include <functional>

#include "games/columns/common/column_problems.h"
#include "games/columns/stacked_subtraction1/subtraction1_block.h"

namespace HalvoGameCommon::StackedOperation
{

// The borrow worked by hand. Both numbers slide in and split into tens and ones; the child breaks a ten off, takes the
// ones away from it tap by tap, and then the tens. What is left of the first number is the difference.
class BorrowingTiles : public Node
{
public:
    static BorrowingTiles* create(const ColumnProblem& problem) { return make<BorrowingTiles>(problem); }
    bool init(const ColumnProblem& problem);

    void start(std::function<void()> done);
    bool touch(Vec2 worldPoint);
    Subtraction1Block* getFocusedTile() const { return focused_; } // null while they move
    int getWhatIsLeft() const { return first_.tens->getNum() + first_.ones->getNum(); }

private:
    struct Row {
        Subtraction1Block *whole = nullptr, *ones = nullptr, *tens = nullptr;
    };
    enum class Step { breakTen, takeOnes, takeTens };

    Subtraction1Block* addTile(int number, BlockType type, Vec2 position);
    void slideIn(Node* tile, float delay);
    void divideBlock(Row& row, float delay);
    void showSeparateDashLine();

    void focus(Subtraction1Block* tile);
    void makeRegroupingBlock();
    void onesBlockTouch();
    void tensBlockTouch();
    Action* strike(Subtraction1Block* hammer, Subtraction1Block* target, int amount);
    void blockParticle(Vec2 point);
    void nextBlockStep();

    Row first_, second_;
    Subtraction1Block *ten_ = nullptr, *focused_ = nullptr;
    Step step_ = Step::breakTen;
    std::function<void()> done_;
};

} // namespace HalvoGameCommon::StackedOperation
