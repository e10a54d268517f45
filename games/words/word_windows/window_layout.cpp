#include "games/words/word_windows/window_layout.h"

namespace MultipleChoiceWP
{

std::vector<Vec2> getGridOffsets(int count)
{
    static const std::vector<int> rowsOfCount[kMostInAWindow + 1] = {
        {},        {1},       {2},          {3},          {4},          {5},          {3, 3},
        {4, 3},    {4, 4},    {5, 4},       {5, 5},       {5, 4, 2},    {5, 4, 3},    {5, 5, 3},
        {5, 5, 4}, {5, 5, 5}, {5, 5, 4, 2}, {5, 5, 4, 3}, {5, 5, 5, 3}, {5, 5, 5, 4}, {5, 5, 5, 5}};
    const std::vector<int>& rows = rowsOfCount[std::clamp(count, 0, kMostInAWindow)];

    std::vector<Vec2> offsets;
    int y = 2 - 2 * int(rows.size());
    for (int inRow : rows) {
        for (int x = 1 - inRow; x < inRow; x += 2) offsets.emplace_back(float(x), float(y));
        y += 4;
    }
    return offsets;
}

float getGridZoom(int count, Size cell, Size room)
{
    constexpr float kLargest = 2;
    std::vector<Vec2> offsets = getGridOffsets(count);
    if (offsets.empty()) return kLargest;
    float columns = 1 - offsets[0].x, rows = 1 - offsets[0].y / 2; // the first stands at the bottom left
    return std::clamp(std::min(room.width / (columns * cell.width), room.height / (rows * cell.height)), 1.f, kLargest);
}

} // namespace MultipleChoiceWP
