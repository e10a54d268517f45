#include "games/stage/tangram/piece_types.h"

#include <utility>

namespace HalvoGameCommon::Tangram
{

static constexpr float kBoardHeight = 1536, kThird = 1 / 3.f, kTwoThirds = 2 / 3.f;

const PieceType& getPieceType(int type)
{
    static constexpr PieceType types[kPieces] = {
        {{658, 330}, {468, 468}, {0.5f, kTwoThirds}, {kThird, kThird}, 360, 2, 0, {1930, 1077}, 2, 0, 0},
        {{658, 330}, {468, 468}, {0.5f, kTwoThirds}, {kThird, kThird}, 360, 1, 270, {1676, 784}, 2, 270, 270},
        {{318, 160}, {228, 228}, {0.5f, kThird}, {kTwoThirds, kTwoThirds}, 360, 4, 270, {2214, 992}, 1, 90, 270},
        {{318, 160}, {228, 228}, {0.5f, kThird}, {kTwoThirds, kTwoThirds}, 360, 3, 0, {1950, 627}, 1, 180, 180},
        {{325, 325}, {237, 237}, {0.5f, 0.5f}, {0.5f, 0.5f}, 90, 5, 0, {2103, 790}, 1, 315, 315},
        {{488, 165}, {460, 237}, {0.5f, 0.5f}, {0.5f, 0.5f}, 180, 6, 0, {1834, 432}, 1, 180, 180},
        {{327, 327}, {231, 461}, {kTwoThirds, kTwoThirds}, {kThird, 0.5f}, 360, 7, 90, {2142, 436}, 2, 90, 180}};
    return types[type - 1];
}

Vec2 getBoxAnchor(int type, int degree)
{
    Vec2 point = degree % 90 ? getPieceType(type).ref45 : getPieceType(type).ref0;
    for (int turn = 0; turn < degree / 90; ++turn) point = {point.y, 1 - point.x};
    return point;
}

Vec2 getTargetPoint(int type, const Target& target)
{
    Size box = target.degree % 90 ? getPieceType(type).box45 : getPieceType(type).box0;
    if (target.degree / 90 % 2) std::swap(box.width, box.height);
    Vec2 point = getBoxAnchor(type, target.degree);
    return {target.corner.x + box.width * point.x, kBoardHeight - target.corner.y - box.height * (1 - point.y)};
}

bool checkCanPlace(int slotType, int slotDegree, int pieceType, int pieceDegree)
{
    const PieceType& slot = getPieceType(slotType);
    return (pieceType == slotType || pieceType == slot.twin) && (slotDegree - pieceDegree) % slot.symmetry == 0;
}

} // namespace HalvoGameCommon::Tangram
