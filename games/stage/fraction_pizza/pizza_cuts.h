#pragma once

#include "games/stage/fraction_pizza/fraction_pizza_problems.h"

namespace HalvoGameCommon::FractionPizza
{

// A pizza as far as it is cut.
//
// It consists of finest slices, which count from 1: clockwise from the top or, as strips of a rectangle, from the
// left. A line has the number of the slice that it begins. A piece's id has the digits of its slices, in order;
// that of the uncut pizza is empty.
class PizzaCuts
{
public:
    PizzaCuts(Shape shape = Shape::circle, int denominator = 2);

    Shape getShape() const { return shape_; }
    int getSliceCount() const { return sliceCount_; }
    const std::vector<std::string>& getPieces() const { return pieces_; }
    bool isFinished() const { return int(pieces_.size()) * slicesPerPiece_ == sliceCount_; }
    int getOpenedLine() const { return openedAt_; } // the one cut of a pizza that is still whole, or 0

    std::vector<int> getLines() const; // that can be cut now
    bool cutsRightAcross() const { return shape_ != Shape::rectangle && sliceCount_ % 2 == 0; }
    void cut(int line);

    float getLineAngle(int line) const; // degrees, clockwise from the top

private:
    std::vector<int> getLines(const std::string& piece) const;
    std::string getRun(int first, int length) const;
    void cutAt(int line);

    Shape shape_;
    int sliceCount_, slicesPerPiece_, openedAt_ = 0;
    std::vector<std::string> pieces_{""};
};

inline int getFirstSlice(const std::string& piece)
{
    return piece.empty() ? 1 : piece[0] - '0';
}

} // namespace HalvoGameCommon::FractionPizza
