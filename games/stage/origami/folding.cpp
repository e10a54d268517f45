/*
 * Describes a folded sheet by its fold lines and works out the rest from them: the piece that
 * remains, where each of its layers lies at a given moment, and the slots for shapes. Layers all
 * start as the folded piece and are mirrored outwards, so a hole in the piece needs no coordinates
 * of its own for the open sheet.
 */
#include "games/stage/origami/folding.h"

#include <algorithm>
#include <map>

namespace HalvoGameCommon::Origami
{

// The right one, or the lower one of a level line. The second folds keep the upper right and the right.
Vec2 Fold::getKeptSide() const
{
    // Running down the middle, along is (0, -1) and left is (1, 0), the right half. A level line
    // gives the upper side, which is turned round unless the fold starts in the middle. So a
    // second fold has to start at exactly zero.
    Vec2 along = (to - from).normalized(), left(-along.y, along.x);
    return along.y == 0 && from != Vec2() ? -left : left;
}

Affine Fold::getFlap(float folded) const
{
    constexpr float kLean = 0.22f; // a rising flap leans along its fold, which makes it look deep
    if (folded >= 1) return {};
    Vec2 side = getKeptSide(), along = (from - to).normalized();
    // A point moves by change times its distance from the fold, so points on the line stay put.
    // With a fold down the middle, (100, 0) goes to (-100, 0) at 0, to (0, 22) at 0.5 with the
    // lean, and stays at 1.
    Vec2 change = side * (-std::cos(kPi * folded) - 1) + along * (kLean * std::sin(kPi * folded));
    return {1 + change.x * side.x, change.y * side.x, change.x * side.y, 1 + change.y * side.y, 0, 0};
}

Polygon Folding::getPiece() const
{
    Polygon piece = toPolygon(kPaper);
    for (const Fold& fold : folds) piece = keepSide(piece, fold.getKeptSide());
    return piece;
}

// Each bit of a layer's number says that a fold has moved it.
Affine Folding::getLayer(size_t layer, float foldsMade) const
{
    Affine way;
    // The flap of the last fold acts first on a point, as that fold lies innermost. In a quarter
    // square, layer 3 takes (100, 50) to (100, -50) and then to (-100, -50) when open; layer 0
    // never moves. At 1.5 folds the first flap is at 1 and the second at 0.5.
    for (size_t i = 0; i < folds.size(); ++i)
        if (layer >> i & 1) way = way * folds[i].getFlap(std::clamp(foldsMade - float(i), 0.f, 1.f));
    return way;
}

std::optional<Folding> findFolding(const std::string& foldType)
{
    constexpr Fold kDown{{0, kHalf}, {0, -kHalf}}, kAcross{{-kHalf, 0}, {kHalf, 0}},
        kAskew{{kHalf, kHalf}, {-kHalf, -kHalf}};
    if (foldType == "half_square_vertical") return Folding{{kDown}};
    if (foldType == "half_square_horizontal") return Folding{{kAcross}};
    if (foldType == "half_triangle") return Folding{{kAskew}};
    // The empty start puts the second fold's beginning in the middle, by which getKeptSide tells
    // it from a first one.
    if (foldType == "quarter_square") return Folding{{kDown, {{}, {kHalf, 0}}}};
    if (foldType == "quarter_triangle") return Folding{{kAskew, {{}, {kHalf, -kHalf}}}};
    return {};
}

Rect getSlotRect(int position, bool isSmall)
{
    // Middles, in eighths of the paper from its own. Large slots are four eighths wide, small ones two.
    struct Slot {
        std::optional<Vec2> large, small;
    };
    static const std::map<int, Slot> slots{{4, {Vec2(2, 2), {}}},
                                           {5, {Vec2(2, -2), {}}},
                                           {6, {Vec2(2, 2), Vec2(2, 3)}},
                                           {7, {Vec2(2, -2), Vec2(2, -3)}},
                                           {8, {Vec2(2, 2), Vec2(1, 2)}},
                                           {9, {Vec2(2, -2), Vec2(1, -2)}},
                                           {10, {Vec2(2, 2), Vec2(3, 2)}},
                                           {11, {Vec2(2, -2), Vec2(3, -2)}},
                                           {12, {Vec2(2, 2), Vec2(2, 1)}},
                                           {13, {Vec2(0, -2), Vec2(0, -3)}},
                                           {14, {Vec2(2, 0), Vec2(3, 0)}},
                                           {15, {{}, Vec2(2, 2)}},
                                           {16, {{}, Vec2(2, -2)}},
                                           {17, {Vec2(-2, 2), {}}},
                                           {18, {Vec2(-2, -2), {}}},
                                           {19, {Vec2(0, 2), Vec2(0, 2)}},
                                           {20, {Vec2(0, -2), Vec2(0, -2)}},
                                           {21, {Vec2(-2, 0), Vec2(-2, 0)}},
                                           {22, {Vec2(2, 0), Vec2(2, 0)}},
                                           {23, {Vec2(-2, 2), Vec2(-3, 2)}},
                                           {24, {Vec2(-2, -2), Vec2(-3, -2)}},
                                           {25, {Vec2(2, 0), Vec2(3, 0)}}};
    auto found = slots.find(position);
    if (found == slots.end()) return kPaper;
    const Slot& slot = found->second;
    // A missing size falls back on the other one: position 4 is large even for small shapes, 15
    // small even for large ones. Position 8 has its small middle at (96, 192), so its slot runs
    // from (0, 96) to (192, 288).
    bool small = !slot.large || (isSmall && slot.small);
    float eighth = kPaperSide / 8, reach = eighth * (small ? 1 : 2);
    return {*(small ? slot.small : slot.large) * eighth - Vec2(reach, reach), {2 * reach, 2 * reach}};
}

} // namespace HalvoGameCommon::Origami
