#pragma once

#include <vector>

namespace Figures
{

enum class FigureType { circle, oval, triangle, square, rectangle, pentagon, hexagon, star };

struct Block {
    FigureType type = FigureType::circle;
    int column = 0, row = 0; // of its bottom left cell
    int width = 1, height = 1;
    bool isGone = false;
};

// Five columns of seven cells, filled with blocks at random. Row 0 is the bottom.
class FigureWall
{
public:
    static constexpr int kColumns = 5, kRows = 7;
    struct Fall {
        size_t block;
        int rows;
        int turn; // how many rows above the gap it stood
    };

    FigureWall();
    const std::vector<Block>& getBlocks() const { return blocks_; }
    std::vector<Fall> remove(size_t block);

private:
    bool isFree(int column, int row, int width = 1) const;
    Block drawBlock(int column, int row) const;

    std::vector<Block> blocks_;
};

} // namespace Figures
