#include "games/stage/block_division/bear_grid.h"

#include "games/stage/common/number_label.h"

namespace HalvoGameCommon::BlockDivision
{

using State = BlockDivision_bear::State;

static constexpr int kCells = 10; // each way
static constexpr float kCellSide = BlockDivision_bear::kSide, kLift = 8, kBubbleReach = kCellSide / 2 + 4;

bool BearGrid::init(Size size, int bears, const Flavor& flavor)
{
    setContentSize(size);
    setCascadeOpacity(true);
    for (int i = 0; i < kCells * kCells; ++i) {
        Cell cell{i % kCells, i / kCells};
        Vec2 center = getCenter(float(cell.col), float(cell.row));
        if (i < bears)
            bears_.push_back(place(this, make<BlockDivision_bear>(cell, flavor), center, anchor::middle, 1));
        else
            addPicture(this, "bear_disabled.png", center);
    }
    bubbles_ = {addBubble("bubble_bottom.png", anchor::top, {0, -10}),
                addBubble("bubble_top.png", anchor::bottom, {0, 10}),
                addBubble("bubble_right.png", anchor::left, {10, 0})};
    hideBubble();
    return true;
}

BearGrid::Bubble BearGrid::addBubble(const std::string& name, Vec2 point, Vec2 countShift)
{
    Sprite* picture = addPicture(this, name, getMiddle(this), point, 2);
    picture->setCascadeOpacity(true);
    return {picture, place(picture, createNumberLabel("", 88, Color::black), getMiddle(picture) + countShift)};
}

Vec2 BearGrid::getCenter(float col, float row) const
{
    constexpr float kMiddleCell = (kCells - 1) / 2.f;
    return getMiddle(this) + Vec2(col - kMiddleCell, kMiddleCell - row) * kCellSide + Vec2(0, kLift);
}

Cell BearGrid::getGridPos(Vec2 worldPoint) const
{
    Vec2 cells = (convertToNodeSpace(worldPoint) - getCenter(-0.5f, -0.5f)) / kCellSide;
    return {int(std::floor(cells.x)), int(std::floor(-cells.y))};
}

BlockDivision_bear* BearGrid::findBear(Cell cell) const
{
    auto found = std::ranges::find(bears_, cell, &BlockDivision_bear::getCell);
    return found == bears_.end() ? nullptr : *found;
}

// From the top left corner on, always the nearest.
std::vector<BlockDivision_bear*> BearGrid::findNextGroup(int size) const
{
    std::vector<BlockDivision_bear*> waiting = bears_, group;
    std::erase_if(waiting, [](auto* bear) { return bear->getState() != State::wait; });
    Cell last;
    auto countSteps = [&last](auto* bear) {
        return std::abs(bear->getCell().col - last.col) + std::abs(bear->getCell().row - last.row);
    };
    while (!waiting.empty() && std::ssize(group) < size) {
        auto next = std::ranges::min_element(waiting, {}, countSteps);
        group.push_back(*next);
        last = (*next)->getCell();
        waiting.erase(next);
    }
    return group;
}

std::vector<BlockDivision_bear*> BearGrid::getGroup() const
{
    auto group = bears_;
    std::erase_if(group, std::not_fn(&BlockDivision_bear::isInGroup));
    return group;
}

void BearGrid::showBubble(Cell strokeStart)
{
    Cell first = strokeStart, last = strokeStart;
    for (auto* bear : bears_) {
        if (bear->getState() != State::dragging) continue;
        Cell cell = bear->getCell();
        first = {std::min(first.col, cell.col), std::min(first.row, cell.row)};
        last = {std::max(last.col, cell.col), std::max(last.row, cell.row)};
    }
    float col = float(first.col + last.col) / 2, row = float(first.row + last.row) / 2;
    bool roomBelow = last.row<kCells - 1, roomAbove = first.row> 0;
    Side side = roomBelow && (row < kCells / 2 || !roomAbove) ? below : roomAbove ? above : right;
    const Vec2 places[] = {getCenter(col, float(last.row)) - Vec2(0, kBubbleReach),
                           getCenter(col, float(first.row)) + Vec2(0, kBubbleReach),
                           getCenter(float(last.col), row) + Vec2(kBubbleReach, 0)};
    hideBubble();
    bubbles_[side].picture->setVisible(true);
    bubbles_[side].picture->setPosition(places[side]);
    bubbles_[side].count->setString(std::to_string(getGroup().size()));
}

void BearGrid::hideBubble()
{
    for (const Bubble& bubble : bubbles_) bubble.picture->setVisible(false);
}

} // namespace HalvoGameCommon::BlockDivision
