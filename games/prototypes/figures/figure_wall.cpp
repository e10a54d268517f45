#include "games/prototypes/figures/figure_wall.h"

#include "engine/engine.h"

namespace Figures
{

FigureWall::FigureWall()
{
    for (int column = 0; column < kColumns; ++column)
        for (int row = 0; row < kRows; ++row)
            if (isFree(column, row)) blocks_.push_back(drawBlock(column, row));
}

bool FigureWall::isFree(int column, int row, int width) const
{
    if (column + width > kColumns || row < 0 || row >= kRows) return false;
    return std::ranges::none_of(blocks_, [&](const Block& block) {
        return !block.isGone && row >= block.row && row < block.row + block.height && column + width > block.column &&
               column < block.column + block.width;
    });
}

Block FigureWall::drawBlock(int column, int row) const
{
    const bool mayWiden = isFree(column + 1, row), mayRise = isFree(column, row + 1);
    auto drawSide = [&](bool mayGrow) { return mayGrow && randomInt(1, mayWiden && mayRise ? 4 : 2) == 1 ? 2 : 1; };
    Block block{FigureType::triangle, column, row, drawSide(mayWiden), drawSide(mayRise)};
    if (block.width == block.height) block.type = FigureType(randomInt(0, int(FigureType::star)));
    if (block.width < block.height && randomInt(0, 1) == 0) block.type = FigureType::rectangle;
    return block;
}

std::vector<FigureWall::Fall> FigureWall::remove(size_t gone)
{
    blocks_[gone].isGone = true;
    const int above = blocks_[gone].row + blocks_[gone].height;
    std::vector<Fall> falls;
    for (int row = above; row < kRows; ++row)
        for (size_t i = 0; i < blocks_.size(); ++i) {
            Block& block = blocks_[i];
            if (block.isGone || block.row != row) continue;
            while (isFree(block.column, block.row - 1, block.width)) --block.row;
            if (block.row < row) falls.push_back({i, row - block.row, row - above});
        }
    return falls;
}

} // namespace Figures
