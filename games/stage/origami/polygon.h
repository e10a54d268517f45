#pragma once

#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::Origami
{

using Polygon = std::vector<Vec2>; // counter-clockwise

Polygon toPolygon(const Rect& rect);
Polygon transform(Polygon polygon, const Affine& way);
Affine turning(float degreesClockwise);
bool contains(const Polygon& polygon, Vec2 point);

// What lies on the side of a line through the origin to which `side` points.
Polygon keepSide(const Polygon& polygon, Vec2 side);
Polygon keepWithin(Polygon polygon, const Polygon& convex);

} // namespace HalvoGameCommon::Origami
