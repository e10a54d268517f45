#include "games/counting/counting/counting_layout.h"

#include <algorithm>
#include <iterator>

#include "gamekit/figures/places.h"

using namespace engine;

namespace HalvoGameCommon::Counting
{

namespace
{

struct Grid {
    int columns;
    Vec2 step;
    float scale; // of the things
};

constexpr float kMargin = 20;

// As large as there is room. A few stand below one another.
Grid getBoxGrid(int boxes, Size picture)
{
    constexpr int kFew = 3;
    constexpr float kGap = 14, kLargest = 2.5f;
    int columns = boxes > kFew ? 2 : 1, rows = (boxes - 1) / columns + 1;
    Vec2 room((kPanel.width - kMargin) / float(columns), (kPanel.height - kMargin) / float(rows));
    float scale = std::min({(room.x - kGap) / picture.width, (room.y - kGap) / picture.height, kLargest});
    return {columns, {room.x, scale * picture.height + kGap}, scale};
}

Grid getGrid(int groupSize, float pictureHeight)
{
    constexpr float kPackStep = kPanel.height / 5 - 10;
    int columns = groupSize < 3 ? 5 : groupSize < 10 ? 3 : 2;
    float height = groupSize < 3 ? pictureHeight : groupSize == 3 ? 1.5f * pictureHeight : kPackStep;
    float scale = groupSize == 2 ? 0.7f : groupSize == 3 ? 1.2f : 1;
    return {columns, {(kPanel.width - kMargin) / float(columns), height}, scale};
}

// The columns are five things high.
Vec2 getPlaceInColumns(int index, int count, Vec2 step)
{
    constexpr int kRows = 5;
    return {kPanel.width / 2 + spread(index / kRows, (count - 1) / kRows + 1, step.x),
            kPanel.height / 2 - spread(index % kRows, kRows, step.y)};
}

Vec2 getPlaceInRows(int index, int count, const Grid& grid, Arrangement arrangement)
{
    constexpr float kTopMargin = 24;
    int row = index / grid.columns, rows = (count - 1) / grid.columns + 1;
    bool isShortRow = arrangement == Arrangement::center && count < grid.columns;
    float x = kPanel.width / 2 + spread(index % grid.columns, isShortRow ? count : grid.columns, grid.step.x);
    if (arrangement == Arrangement::topLeft) return {x, kPanel.height - kTopMargin - grid.step.y * (float(row) + 0.5f)};
    return {x, kPanel.height / 2 - spread(row, rows, grid.step.y)};
}

} // namespace

static std::vector<Place> arrangeInFrames(int count)
{
    constexpr int kInRow = 5;
    constexpr float kCell = kFrame.width / kInRow, kScale = 0.7f;
    std::vector<Place> places;
    for (int i = 0; i < std::min(count, kInFrame * int(std::size(kFrames))); ++i) {
        Vec2 cell(float(i % kInRow) + 0.5f, float(i % kInFrame / kInRow));
        Vec2 inFrame(cell.x * kCell, kFrame.height * 0.75f - cell.y * kCell);
        places.push_back({1, kFrames[i / kInFrame] + inFrame, kScale});
    }
    return places;
}

std::vector<Place> arrange(const Problem& problem, Arrangement arrangement, Size picture)
{
    if (arrangement == Arrangement::inFrames) return arrangeInFrames(problem.count);
    int things = (problem.count + problem.groupSize - 1) / problem.groupSize;
    Grid grid = problem.groupSize == 100 ? getBoxGrid(things, picture) : getGrid(problem.groupSize, picture.height);
    std::vector<Place> places;
    for (int i = 0; i < things; ++i)
        places.push_back({std::min(problem.groupSize, problem.count - problem.groupSize * i),
                          arrangement == Arrangement::topCenter ? getPlaceInColumns(i, things, grid.step)
                                                                : getPlaceInRows(i, things, grid, arrangement),
                          grid.scale});
    return places;
}

} // namespace HalvoGameCommon::Counting
