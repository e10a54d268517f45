#pragma once

#include "gamekit/dragging/draggable.h"
#include "games/number/common/cells.h"

namespace NumberGames
{

// Cells of a number board as raised blocks of one colour. Its position is the lower left corner of its anchor cell.
class BoardPiece : public HalvoGameCommon::Draggable
{
public:
    static constexpr float kCell = 138;
    using Numbering = int (*)(Cell);

    static BoardPiece* create(const Shape& shape, Numbering numbering, Color color)
    {
        return make<BoardPiece>(shape, numbering, color);
    }
    bool init(const Shape& shape, Numbering numbering, Color color);

    const Shape& getShape() const { return shape_; }
    bool isPlaced() const { return placed_; }
    bool isMovable() const { return !placed_ && getNumberOfRunningActions() == 0; }

    void lieAt(Vec2 home, float scale); // loose
    void setPicked(bool lifted);
    void resizeInHand(float scale); // around the finger
    void snapTo(Vec2 position);     // for good: it lies flat in the board
    void glideHome();
    Rect getHome() const { return {home_, getContentSize() * homeScale_}; }

private:
    Shape shape_;
    Node *shadows_ = nullptr, *sides_ = nullptr, *faces_ = nullptr;
    Vec2 home_;
    float homeScale_ = 1;
    bool placed_ = false;
};

} // namespace NumberGames
