#pragma once

#include "engine/base/geometry.h"

namespace HalvoGameCommon::Tangram
{

using engine::Size;
using engine::Vec2;

// Types count from 1: two large triangles, two small ones, the square, the parallelogram, the medium triangle.
// Angles are degrees, clockwise, in steps of 45.
inline constexpr int kPieces = 7;

struct PieceType {
    Size box0, box45;  // around it at these angles
    Vec2 ref0, ref45;  // where its middle lies in them
    int symmetry;      // the turn after which it looks the same
    int twin;          // the type of the same shape, or its own
    int initialDegree; // also that of its pictures
    Vec2 start;
    int buttonStyle;
    float buttonAngle, narrowButtonAngle;
};

// Where a piece belongs.
struct Target {
    Vec2 corner; // of its box, from the top left of the board
    int degree = 0;
};

const PieceType& getPieceType(int type);
Vec2 getBoxAnchor(int type, int degree);
Vec2 getTargetPoint(int type, const Target& target); // of its middle, from the bottom left
bool checkCanPlace(int slotType, int slotDegree, int pieceType, int pieceDegree);

} // namespace HalvoGameCommon::Tangram
