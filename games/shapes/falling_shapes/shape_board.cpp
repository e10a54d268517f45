/*
 * Fills a grid with numbered blocks, lets them fall when one is removed and tops the columns up
 * again. fill() lays random blocks on the stacks, then putAnswerBlocks() changes the looks of some
 * so that the coming stages have answers; size questions start with big blocks placed first
 * instead. Cells aren't stored: findAt() works them out from blocks_, so a changed row or column
 * takes effect at once. moveDown() closes the gap before refill() measures the stacks.
 */
#include "games/shapes/falling_shapes/shape_board.h"

#include "engine/engine.h"
#include "gamekit/problems/bounded_draw.h"

namespace HalvoGameCommon::FallingShapes
{

using enum ShapeSize;

ShapeBoard::ShapeBoard(FallingLevel level) : level_(std::move(level))
{
    // Filling reads the first problem and picks from the shapes and fills, so a level without one
    // of these leaves the board empty.
    if (!level_.problems.empty() && !level_.levelShapes.empty() && !level_.levelFills.empty()) placeFigures();
}

// --- Cells

std::optional<int> ShapeBoard::findAt(int column, int row) const
{
    // A block answers for all its cells: a 2x2 block at column 1, row 0 is found in columns 1 and
    // 2, rows 0 and 1.
    for (const auto& [number, block] : blocks_)
        if (column >= block.column && column < block.column + block.look.width() && row >= block.row &&
            row < block.row + block.look.height())
            return number;
    return {};
}

bool ShapeBoard::isFree(int column, int row, int width, int height) const
{
    // A row below 0 counts as not free, which ends the downward loops in getStackHeight() and
    // moveDown() at the floor.
    if (row < 0 || row + height > level_.rows || column + width > level_.columns) return false;
    for (int cell = 0; cell < width * height; ++cell)
        if (findAt(column + cell % width, row + cell / width)) return false;
    return true;
}

int ShapeBoard::getStackHeight(int column) const
{
    // Searching from the top gives the height above the topmost block, so holes further down don't
    // count. A column right of the board is never free and yields the full height, which fill()
    // relies on.
    int height = level_.rows;
    while (isFree(column, height - 1)) --height;
    return height;
}

int ShapeBoard::add(ShapeType type, ShapeSize size, int column, int row)
{
    // normalised() may change the type and settles the color. Numbers keep rising and aren't
    // reused after a removal.
    blocks_[nextNumber_] = {ShapeLook{type, pick(level_.levelFills), ShapeColor::any, size}.normalised(), column, row};
    return nextNumber_++;
}

// --- Filling

void ShapeBoard::placeFigures()
{
    if (level_.questionType != QuestionType::size_shape) return putAnswerBlocks(fill({}), 0, 2, 4);
    placeBigFigures();
    for (int column = 0; column < level_.columns; ++column)
        for (int row = 0; row < level_.rows; ++row)
            if (isFree(column, row)) add(drawShape(size_1x1), size_1x1, column, row);
}

// Every shape comes big once, and three more where big ones are asked for.
void ShapeBoard::placeBigFigures()
{
    using Cell = std::pair<int, int>;
    auto& shapes = level_.levelShapes;
    // With 4 shapes this makes 4 big blocks for a question about small ones, and 7 otherwise.
    size_t wanted = shapes.size() + (level_.problems.front().sizes.front() == size_1x1 ? 0 : 3);
    auto plan = [&] {
        std::vector<Cell> open, corners;
        for (int column = 0; column + 1 < level_.columns; ++column)
            for (int row = 0; row + 1 < level_.rows; ++row) open.emplace_back(column, row);
        while (corners.size() < wanted && !open.empty()) {
            Cell corner = corners.emplace_back(pick(open));
            // Two 2x2 blocks overlap when their corners are less than 2 apart both ways. A corner
            // at (2, 1) rules out columns 1 to 3 in rows 0 to 2, itself included, so the loop
            // ends.
            std::erase_if(open, [&](Cell cell) {
                return std::abs(cell.first - corner.first) < 2 && std::abs(cell.second - corner.second) < 2;
            });
        }
        return corners;
    };
    // A random plan can run out of open corners early, so it is rated by the number of missing
    // blocks, 0 being complete.
    auto corners =
        drawBounded("FallingShapes, big blocks", plan, [&](auto& drawn) { return int(wanted - drawn.size()); });
    for (size_t i = 0; i < corners.size(); ++i) {
        // A new shuffle for each round makes every listed shape come up once before the next round
        // begins.
        if (i % shapes.size() == 0) shuffle(shapes);
        add(shapes[i % shapes.size()], size_2x2, corners[i].first, corners[i].second);
    }
}

std::vector<int> ShapeBoard::fill(std::optional<size_t> refilledStage)
{
    std::vector<int> heights, added;
    // Heights are taken before anything is added, with one extra entry beyond the last column.
    // That entry equals the row count and so keeps wide blocks from starting in the last column.
    for (int column = 0; column <= level_.columns; ++column) heights.push_back(getStackHeight(column));
    for (int column = 0; column < level_.columns; ++column)
        for (int row = heights[size_t(column)]; row < level_.rows; ++row) {
            if (!isFree(column, row)) continue;
            // A wide block must lie at or above the old stack of the next column, or it could fill
            // a hole under an overhang. With heights 2 and 4, rows 2 and 3 take narrow blocks and
            // row 4 may take a wide one.
            ShapeSize size = drawSize(column, row, row >= heights[size_t(column) + 1], refilledStage);
            added.push_back(add(drawShape(size), size, column, row));
        }
    return added;
}

static bool canTake(ShapeType type, ShapeSize size, int columns)
{
    // Stricter than the picture table, which does have both of these looks.
    if (type == ShapeType::trapezoid && size == size_2x1) return false;
    if (type == ShapeType::rectangle && size == size_2x2 && columns == 5) return false;
    return has(getAttribute(type).sizes, size);
}

ShapeSize ShapeBoard::drawSize(int column, int row, bool mayBeWide, std::optional<size_t> refilledStage) const
{
    // Each possible size enters the draw 6 or 2 times. If all four fit, the favourite has 6 of 12
    // lots.
    constexpr size_t kOften = 6, kSeldom = 2;
    ShapeSize favourite = size_1x1;
    if (refilledStage && level_.questionType == QuestionType::size_shape)
        favourite = level_.problems[*refilledStage].sizes.front();

    std::vector<ShapeSize> lots;
    for (ShapeSize size : level_.levelSizes) {
        ShapeLook look{.size = size};
        if (!isFree(column, row, look.width(), look.height()) || (look.width() > 1 && !mayBeWide)) continue;
        if (std::ranges::any_of(level_.levelShapes,
                                [&](ShapeType type) { return canTake(type, size, level_.columns); }))
            lots.insert(lots.end(), size == favourite ? kOften : kSeldom, size);
    }
    // The cell itself is known to be free, so the smallest size fits.
    return lots.empty() ? size_1x1 : pick(lots);
}

ShapeType ShapeBoard::drawShape(ShapeSize size) const
{
    auto shapes = level_.levelShapes;
    std::erase_if(shapes, [&](ShapeType type) { return !canTake(type, size, level_.columns); });
    return pick(shapes.empty() ? level_.levelShapes : shapes);
}

// Each stage from the first on gets its share of the blocks, as far as they go.
void ShapeBoard::putAnswerBlocks(std::vector<int> blocks, size_t firstStage, int fewest, int most)
{
    // Entries stand in stage order and a block takes the first one that allows its size, so
    // earlier stages are served first when blocks run short.
    std::vector<const FallingShapesProblem*> quota;
    for (size_t stage = firstStage; stage < level_.problems.size(); ++stage)
        quota.insert(quota.end(), size_t(randomInt(fewest, most)), &level_.problems[stage]);
    shuffle(blocks);
    for (int number : blocks) {
        ShapeLook& look = blocks_[number].look;
        auto due = std::ranges::find_if(quota, [&](auto* problem) { return has(problem->sizes, look.size); });
        if (due == quota.end()) continue;
        std::vector<ShapeType> types = (*due)->types; // others would turn into a rectangle
        std::erase_if(types, [&](ShapeType type) { return !has(getAttribute(type).sizes, look.size); });
        // The size stays as it was, so the block still covers the same cells.
        look = ShapeLook{pick(types), pick((*due)->fills), pick((*due)->colors), look.size}.normalised();
        quota.erase(due);
    }
}

std::vector<int> ShapeBoard::refill(size_t stage)
{
    if (level_.levelShapes.empty() || level_.levelFills.empty()) return {};
    // This must come before fill(), or the new blocks could still draw the solved shape.
    if (level_.questionType == QuestionType::shape && stage > 0) retireTarget(level_.problems[stage - 1]);
    std::vector<int> added = fill(stage);
    // The upper limit is two thirds of the new blocks, rounded up: 1 for 1, 3 for 4, 4 for 5. With
    // no blocks it would fall below the lower limit of 1.
    if (!added.empty()) putAnswerBlocks(added, stage, 1, (2 * int(added.size()) + 2) / 3);
    return added;
}

void ShapeBoard::retireTarget(const FallingShapesProblem& solved)
{
    ShapeType type = solved.types.front();
    // A square is also a rectangle and a circle also an oval, so these two can retire even where
    // past targets are kept.
    bool retires = !level_.keepPastTargets || (type == ShapeType::square && level_.squareBeforeRectangle) ||
                   (type == ShapeType::circle && level_.circleBeforeOval);
    // The list may name a shape more than once and erasing removes all its entries, so they are
    // counted. An empty list would stop later refills.
    bool isLast = std::ranges::count(level_.levelShapes, type) == std::ssize(level_.levelShapes);
    if (retires && !isLast) std::erase(level_.levelShapes, type);
}

// --- Falling

std::vector<ShapeBoard::Fall> ShapeBoard::moveDown(int removed)
{
    int above = blocks_.at(removed).row + blocks_.at(removed).look.height();
    blocks_.erase(removed);
    std::vector<Fall> falls;
    // Going upwards lets lower blocks land first, so those above drop onto their final places.
    // Removing a single cell under two others gives falls of 1 row each, with turns 0 and 1. A
    // block met again after landing has no drop left and isn't listed twice.
    for (int row = above; row < level_.rows; ++row)
        for (int column = 0; column < level_.columns; ++column) {
            auto number = findAt(column, row);
            if (!number) continue;
            Block& block = blocks_[*number];
            int drop = 0;
            while (isFree(block.column, block.row - drop - 1, block.look.width())) ++drop;
            block.row -= drop;
            if (drop > 0) falls.push_back({*number, drop, row - above});
        }
    return falls;
}

} // namespace HalvoGameCommon::FallingShapes
