/*
 * Models cutting as the splitting of strings of slice digits. cut takes a line, adds the opposite
 * one where cuts go right across, and cutAt splits the piece that offers it. A round or square
 * pizza needs two cuts to fall apart, so the first is only remembered in openedAt_.
 */
#include "games/stage/fraction_pizza/pizza_cuts.h"

#include <algorithm>

namespace HalvoGameCommon::FractionPizza
{

// Halves and quarters get finer slices than they need, which leaves a choice of where to cut: a
// round half has 4 of 8 slices, a quarter 2, and half a rectangle 2 of 4.
static int countSlices(Shape shape, int denominator)
{
    if (shape == Shape::rectangle) return denominator == 2 ? 4 : denominator;
    return denominator == 2 || denominator == 4 ? 8 : denominator;
}

PizzaCuts::PizzaCuts(Shape shape, int denominator)
    : shape_(shape), sliceCount_(countSlices(shape, denominator)), slicesPerPiece_(sliceCount_ / denominator)
{
}

float PizzaCuts::getLineAngle(int line) const
{
    return 360.f * float(line - 1) / float(sliceCount_);
}

std::string PizzaCuts::getRun(int first, int length) const
{
    std::string run;
    // Wraps past the last slice: of 8, a run of 4 from 7 is "7812".
    for (int i = 0; i < length; ++i) run += char('1' + (first - 1 + i) % sliceCount_);
    return run;
}

std::vector<int> PizzaCuts::getLines(const std::string& piece) const
{
    bool isUnopened = piece.empty() && shape_ != Shape::rectangle && !openedAt_;
    std::string slices = piece.empty() ? getRun(std::max(openedAt_, 1), sliceCount_) : piece;
    size_t step = isUnopened ? 1 : size_t(slicesPerPiece_);
    std::vector<int> lines;
    for (size_t i = isUnopened ? 0 : step; i < slices.size(); i += step) lines.push_back(slices[i] - '0');
    return lines;
}

std::vector<int> PizzaCuts::getLines() const
{
    std::vector<int> lines;
    for (const std::string& piece : pieces_)
        for (int line : getLines(piece)) lines.push_back(line);
    std::ranges::sort(lines);
    return lines;
}

void PizzaCuts::cut(int line)
{
    cutAt(line);
    // The opposite line, wrapped: of 8 slices, 2 gives 6 and 6 gives 2.
    if (cutsRightAcross()) cutAt((line - 1 + sliceCount_ / 2) % sliceCount_ + 1);
}

void PizzaCuts::cutAt(int line)
{
    auto piece = std::ranges::find_if(pieces_, [&](auto& id) { return std::ranges::count(getLines(id), line) > 0; });
    // A line that no piece offers changes nothing.
    if (piece == pieces_.end()) return;
    if (piece->empty() && shape_ != Shape::rectangle && !openedAt_) {
        openedAt_ = line;
        return;
    }
    // An opened pizza is read from its first cut on, so with 8 slices cut at 2 and then 6,
    // "23456781" becomes "2345" and "6781".
    std::string slices = piece->empty() ? getRun(std::max(openedAt_, 1), sliceCount_) : *piece;
    size_t place = slices.find(char('0' + line));
    openedAt_ = 0;
    pieces_.erase(piece);
    pieces_.insert(pieces_.end(), {slices.substr(0, place), slices.substr(place)});
}

} // namespace HalvoGameCommon::FractionPizza
