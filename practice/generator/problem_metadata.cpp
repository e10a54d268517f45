/*
 * Reads a set's levels from its text, checking the form, the two marks and the level count before
 * it stores the first level.
 */
#include "practice/generator/problem_metadata.h"

#include "foundation/vesk_util.h"

bool ProblemMetadata::setData(const std::string& text)
{
    constexpr int kHeadLines = 5;
    auto lines = VeskUtil::readCSV(text);
    // Negative for a text shorter than its head, which is refused before any line is read by
    // index.
    int levels = int(lines.size()) - kHeadLines;
    if (levels < 0 || !std::ranges::all_of(lines, [](auto& cells) { return cells.size() == 6; })) return false;

    descriptionName = lines[0][0];
    if ((headerA = VeskUtil::stoi(lines[1][1])) != 1 || (headerB = VeskUtil::stoi(lines[2][1])) != 1) return false;
    if ((levelCount = VeskUtil::stoi(lines[3][1])) != levels) return false;

    for (int number = 1; number <= levels; ++number) {
        const auto& cells = lines[size_t(kHeadLines + number - 1)];
        // Levels must be numbered from 1 without gaps, in the order of their lines.
        if (VeskUtil::stoi(cells[0]) != number) return false;
        levelList.push_back(
            {number, cells[1], VeskUtil::stoi(cells[2]), cells[3] != "file", VeskUtil::stoi(cells[4]), cells[5]});
    }
    return true;
}
