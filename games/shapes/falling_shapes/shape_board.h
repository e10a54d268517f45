#pragma once

#include <optional>

#include "games/shapes/falling_shapes/falling_level.h"

namespace HalvoGameCommon::FallingShapes
{

// Which block lies where. Blocks are known by their numbers; row 0 is the lowest.
class ShapeBoard
{
public:
    struct Block {
        ShapeLook look;
        int column = 0, row = 0; // of its lower left cell
    };
    struct Fall {
        int block, rows;
        int turn; // 0 for those right above the gap, and so on upwards
    };

    ShapeBoard() = default;
    explicit ShapeBoard(FallingLevel level); // full, with answers for all stages

    const FallingLevel& getLevel() const { return level_; }
    const std::map<int, Block>& getBlocks() const { return blocks_; }
    int getStackHeight(int column) const;

    std::vector<Fall> moveDown(int removed);
    std::vector<int> refill(size_t stage); // the new blocks

private:
    void placeFigures();
    void placeBigFigures();
    std::vector<int> fill(std::optional<size_t> refilledStage);
    ShapeSize drawSize(int column, int row, bool mayBeWide, std::optional<size_t> refilledStage) const;
    ShapeType drawShape(ShapeSize size) const;
    void retireTarget(const FallingShapesProblem& solved);
    void putAnswerBlocks(std::vector<int> blocks, size_t firstStage, int fewest, int most);
    int add(ShapeType type, ShapeSize size, int column, int row);
    bool isFree(int column, int row, int width = 1, int height = 1) const;
    std::optional<int> findAt(int column, int row) const;

    FallingLevel level_;
    std::map<int, Block> blocks_;
    int nextNumber_ = 0;
};

} // namespace HalvoGameCommon::FallingShapes
