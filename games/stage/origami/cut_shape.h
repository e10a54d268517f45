#pragma once

#include <optional>
#include <string>

#include "gamekit/problems/problem_sheet.h"
#include "games/stage/origami/polygon.h"

namespace HalvoGameCommon::Origami
{

// A figure to cut out, around the origin, or the half or quarter of one that lies against the folds.
struct CutShape {
    std::string group, shape;
    float side = 0;  // of its card
    Polygon outline; // all of it can be seen from the origin

    Rect getHitRect() const;             // the part of its card that it is on
    float getTurnAt(int position) const; // degrees clockwise, as it lies on the paper
};

// Group, title, name, figure, its size, its turn. Nothing for an unknown figure.
std::optional<CutShape> readCutShape(const SheetRow& row);

} // namespace HalvoGameCommon::Origami
