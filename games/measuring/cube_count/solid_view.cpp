/*
 * Draws a solid as flat shaded polygons and moves it about for effect. show keeps a copy of the
 * solid, and turn clears the drawing and repaints it from that copy. The effects move or scale the
 * whole node, so they need no repainting.
 */
#include "games/measuring/cube_count/solid_view.h"

namespace HalvoGameCommon::CubeCount
{

static constexpr float kLongestEdge = 270, kRadius = 520, kLine = 7;
static constexpr Color kStoreys[] = {{255, 205, 66}, {255, 140, 110}, {96, 214, 200}, {150, 200, 255}};

static Color shade(Color color, float light)
{
    auto part = [light](int value) { return std::min(255, int(float(value) * light)); };
    return {part(color.r), part(color.g), part(color.b)};
}

bool SolidView::init()
{
    faces_ = DrawNode::create();
    addChild(faces_);
    return true;
}

void SolidView::show(const Solid& solid)
{
    solid_ = solid;
    turn(0, 0);
}

void SolidView::turn(float yaw, float tilt)
{
    // The radius is the same at every angle, so the solid keeps its size while it turns. A lone
    // cube gets edges of 270, a 3 by 3 by 3 block 520 / 2.6 = 200.
    float edge = std::min(kLongestEdge, kRadius / solid_.getRadius());
    faces_->clear();
    for (Solid::Face& face : solid_.getFaces(kYaw + yaw, kPitch + tilt)) {
        for (Vec2& corner : face.corners) corner = corner * edge;
        // The fifth storey starts the colours again: 4 % 4 = 0.
        Color color = kStoreys[size_t(solid_.cubes[face.cube][1]) % std::size(kStoreys)];
        // Full light gives a factor of 1.08, which is why shade caps each part at 255.
        faces_->drawPolygon(face.corners, shade(color, 0.58f + 0.5f * face.light), kLine, shade(color, 0.42f));
    }
}

void SolidView::playIntro()
{
    if (!solid_.hasIntro) return;
    setScale(5.f / 7);
    runAction(ease::sineOut(act::scaleTo(0.2f, 1)));
}

void SolidView::hop()
{
    runAction(act::jumpBy(0.8f, {}, 70, 2));
}

void SolidView::shake()
{
    constexpr float kSway = 24, kStep = 0.05f;
    // 24 right, 48 left and 24 right add up to nothing, so the solid ends where it began.
    runAction(act::sequence(
        {act::moveBy(kStep, {kSway, 0}), act::moveBy(2 * kStep, {-2 * kSway, 0}), act::moveBy(kStep, {kSway, 0})}));
}

} // namespace HalvoGameCommon::CubeCount
