/*
 * Makes the outline of a shape from a sheet row: a figure is picked by name, scaled and turned,
 * then clipped to the side of the folds on which its group lies. The same sides clip the card for
 * the touch area, so both stay on the same part of the paper.
 */
#include "games/stage/origami/cut_shape.h"

#include <functional>

#include "gamekit/simple_util.h"

namespace HalvoGameCommon::Origami
{

// --- Figures, upright and from -1 to 1

static Polygon trace(int corners, const std::function<Vec2(float angle, int corner)>& getPoint)
{
    Polygon figure;
    for (int i = 0; i < corners; ++i) figure.push_back(getPoint(2 * kPi * float(i) / float(corners), i));
    return figure;
}

// Angle 0 is at the top and a quarter turn further is at the left, so traced corners run
// counterclockwise. The scissors' way counts on this when it reverses them.
static Vec2 onCircle(float angle, float radius)
{
    return Vec2(-std::sin(angle), std::cos(angle)) * radius;
}

static Polygon createStar(int points, float inner)
{
    // Even corners are tips at radius 1, odd ones the notches between them; five points make ten
    // corners.
    return trace(2 * points, [inner](float angle, int corner) { return onCircle(angle, corner % 2 ? inner : 1); });
}

static Polygon createFigure(const std::string& name)
{
    constexpr int kSmooth = 96;
    if (name == "circle") return trace(kSmooth, [](float a, int) { return onCircle(a, 0.9f); });
    if (name == "flower")
        return trace(kSmooth, [](float a, int) { return onCircle(a, 0.5f + 0.5f * std::abs(std::cos(2 * a))); });
    if (name == "heart")
        return trace(kSmooth, [](float a, int) {
            // The curve reaches from -17 at the tip to about 12, so 2.5 centres it and 15.5 fits
            // it in: the tip comes to about -0.94.
            float height = 13 * std::cos(a) - 5 * std::cos(2 * a) - 2 * std::cos(3 * a) - std::cos(4 * a);
            return Vec2(-std::pow(std::sin(a), 3.f), (height + 2.5f) / 15.5f);
        });
    if (name == "drop")
        return trace(kSmooth, [](float a, int) { return Vec2(-0.9f * std::sin(a) * std::sin(a / 2), std::cos(a)); });
    if (name == "star") return createStar(5, 0.46f);
    if (name == "sparkle") return createStar(4, 0.4f);
    if (name == "sun") return createStar(8, 0.6f);
    if (name == "square") return toPolygon({-0.75f, -0.75f, 1.5f, 1.5f});
    if (name == "diamond") return {{0, 1}, {-1, 0}, {0, -1}, {1, 0}};
    if (name == "triangle") return {{0, 0.9f}, {-0.95f, -0.75f}, {0.95f, -0.75f}};
    if (name == "arrow")
        return {{0, 1},          {-0.9f, -0.1f}, {-0.36f, -0.1f}, {-0.36f, -0.95f},
                {0.36f, -0.95f}, {0.36f, -0.1f}, {0.9f, -0.1f}};
    return {};
}

// --- Cut shapes

static bool isLarge(const std::string& group)
{
    return group == "l" || group == "l_triangle";
}

// The sides of the origin on which the group's shapes lie.
static std::vector<Vec2> getSides(const std::string& group)
{
    if (isLarge(group) || group.ends_with("half_right")) return {{1, 0}};
    if (group.ends_with("half_left")) return {{-1, 0}};
    if (group.ends_with("half_up")) return {{0, 1}};
    if (group.ends_with("half_down")) return {{0, -1}};
    // Two sides clip one after the other and leave the upper right quarter.
    if (group.ends_with("corner")) return {{1, 0}, {0, 1}};
    return {};
}

Rect CutShape::getHitRect() const
{
    constexpr float kLeast = 150; // for a finger
    Polygon card = toPolygon({-side / 2, -side / 2, side, side});
    for (Vec2 kept : getSides(group)) card = keepSide(card, kept);
    // Grows from one corner, so that no point outside the card gets in. A right half of side 200
    // spans 0 to 100 across; the least width then widens it to -25 to 125, over the fold.
    Rect rect(card[0], {});
    for (Vec2 corner : card) rect = rect.unite({corner, {}});
    return rect.unite({rect.center() - Vec2(kLeast, kLeast) / 2, {kLeast, kLeast}});
}

float CutShape::getTurnAt(int position) const
{
    // Shapes of these groups are right halves. A turn of 45 degrees brings one to the lower right
    // of a slanting fold, 90 degrees to below a level one.
    return group == "l_triangle" ? 45 : group == "l" && position == 2 ? 90 : 0;
}

std::optional<CutShape> readCutShape(const SheetRow& row)
{
    enum { kGroup, kShape = 2, kFigure, kSize, kTurn };
    float size = SimpleUtil::stof(row[kSize]);
    // Half the size, as figures reach 1 each way: a circle of size 300 gets a radius of 135.
    // Clipping comes after the turn, so that the straight edge stays on the fold.
    Polygon outline = transform(createFigure(row[kFigure]),
                                turning(SimpleUtil::stof(row[kTurn])) * Affine::scaling(size / 2, size / 2));
    for (Vec2 kept : getSides(row[kGroup])) outline = keepSide(outline, kept);
    if (outline.empty() || size <= 0) return {};
    return CutShape{row[kGroup], row[kShape], size, outline};
}

} // namespace HalvoGameCommon::Origami
