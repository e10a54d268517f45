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

} // namespace MultipleChoiceWP
