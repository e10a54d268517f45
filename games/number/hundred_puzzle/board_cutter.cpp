#include "games/number/hundred_puzzle/board_cutter.h"

#include <functional>
#include <set>

#include "engine/engine.h"

namespace ZivevuzAvidir
{

using NumberGames::makeRectangle;

int getNumber(Cell cell)
{
    return kSide * cell.row + cell.column + 1;
}

namespace
{

constexpr Cell kSteps[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}};

// Cuts random pieces from what is left of the board. An attempt may yield nothing.
class Cutter
{
public:
    std::vector<Shape> cut(size_t count, int attempts, const std::function<Shape()>& attempt)
    {
        std::vector<Shape> pieces;
        while (pieces.size() < count && attempts-- > 0) {
            Shape shape = attempt();
            if (shape.empty() || !std::ranges::all_of(shape, [this](Cell cell) { return isFree(cell); })) continue;
            used_.insert(shape.begin(), shape.end());
            pieces.push_back(shape);
        }
        return pieces;
    }

    Shape pickNumbers(int size) const
    {
        Shape shape = pickFree(makeRectangle({}, kSide, kSide));
        while (int(shape.size()) < size) {
            Shape frontier = getFrontier(shape);
            if (frontier.empty()) break;
            int count = randomInt(1, std::min(size - int(shape.size()), int(frontier.size())));
            shuffle(frontier);
            shape.insert(shape.end(), frontier.begin(), frontier.begin() + count);
        }
        return shape;
    }

    Shape pickRect(int width, int height) const
    {
        Shape start = pickFree(makeRectangle({}, kSide - width + 1, kSide - height + 1));
        return start.empty() ? start : makeRectangle(start[0], width, height);
    }

    Shape pickCross() const
    {
        Shape cross = pickFree(makeRectangle({1, 1}, kSide - 2, kSide - 2));
        if (cross.empty()) return cross;
        for (Cell step : kSteps) cross.push_back(cross[0] + step);
        return cross;
    }

private:
    bool isFree(Cell cell) const
    {
        return cell.column >= 0 && cell.column < kSide && cell.row >= 0 && cell.row < kSide && !used_.contains(cell);
    }

    Shape pickFree(Shape cells) const // one of them, or none
    {
        std::erase_if(cells, [this](Cell cell) { return !isFree(cell); });
        return cells.empty() ? cells : Shape{pick(cells)};
    }

    Shape getFrontier(const Shape& shape) const
    {
        std::set<Cell> frontier;
        for (Cell cell : shape)
            for (Cell step : kSteps)
                if (isFree(cell + step)) frontier.insert(cell + step);
        for (Cell cell : shape) frontier.erase(cell);
        return {frontier.begin(), frontier.end()};
    }

    std::set<Cell> used_;
};

std::vector<Shape> tile(int width, int height)
{
    std::vector<Shape> pieces;
    for (int row = 0; row < kSide; row += height)
        for (int column = 0; column < kSide; column += width)
            pieces.push_back(makeRectangle({column, row}, width, height));
    return pieces;
}

std::vector<Shape> takeSome(std::vector<Shape> pieces)
{
    constexpr size_t kCount = 17;
    shuffle(pieces);
    pieces.resize(kCount);
    return pieces;
}

std::vector<Shape> takeNumbers(int divisor, int remainder)
{
    std::vector<Shape> pieces = tile(1, 1);
    std::erase_if(pieces, [=](const Shape& piece) { return getNumber(piece[0]) % divisor != remainder; });
    return pieces;
}

} // namespace

std::vector<Shape> cutBoard(int level)
{
    Cutter cutter;
    switch (level) {
    case 1:
    case 9:
        return cutter.cut(8, 8, [&] { return cutter.pickNumbers(6); });
    case 2:
        return cutter.cut(8, 100, [&] {
            int width = randomInt(2, 3);
            return cutter.pickRect(width, width == 2 ? 3 : randomInt(2, 3));
        });
    case 3:
        return tile(kSide, 1);
    case 4:
        return tile(1, kSide);
    case 5:
        return takeSome(tile(kSide / 2, 1));
    case 6:
        return takeNumbers(5, 0);
    case 7:
        return cutter.cut(8, 100, [&] { return cutter.pickCross(); });
    case 8:
        return takeSome(tile(2, 2));
    case 10:
        return takeNumbers(2, 0);
    case 11:
        return takeNumbers(2, 1);
    case 12:
        return cutter.cut(45, 1000, [&] {
            int width = randomInt(1, 2);
            return cutter.pickRect(width, 3 - width);
        });
    case 13:
        return tile(1, 1);
    default:
        return {};
    }
}

} // namespace ZivevuzAvidir
