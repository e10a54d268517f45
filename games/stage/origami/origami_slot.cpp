/*
 * Builds a striped patch for one place in init, and afterwards only switches it on and off, so
 * init must come before showHatch.
 */
#include "games/stage/origami/origami_slot.h"

#include <algorithm>

namespace HalvoGameCommon::Origami
{

bool Origami_slot::init(const Place& itsPlace, const Polygon& paper, Color color)
{
    constexpr float kWidest = 440, kInset = 0.78f, kStripe = 14;
    place = itsPlace;
    // A place narrower than half the paper keeps its full width. For wider ones, 500 gives 390,
    // and 600 gives 440, since 468 is over the limit.
    float side = place.rect.size.width < kPaperSide / 2 ? place.rect.size.width
                                                        : std::min(kWidest, place.rect.size.width * kInset);
    Polygon area = keepWithin(toPolygon({place.rect.center() - Vec2(side, side) / 2, {side, side}}), paper);

    hatch_ = DrawNode::create();
    hatch_->setName("hatch");
    hatch_->drawPolygon(area, Color::white.withAlpha(170));
    // Stripes 14 wide start every 42. They reach kPaperSide to each side of the middle, so that
    // they still cover the place when turned.
    for (float x = -kPaperSide; x < kPaperSide; x += 3 * kStripe) {
        Polygon stripe = transform(toPolygon({x, -kPaperSide, kStripe, 2 * kPaperSide}), turning(-45));
        hatch_->drawPolygon(keepWithin(area, stripe), color);
    }
    hatch_->runAction(act::repeatForever(act::sequence({act::fadeTo(0.5f, 130), act::fadeTo(0.5f, 255)})));
    addChild(hatch_);
    showHatch(false);
    return true;
}

void Origami_slot::showHatch(bool shown)
{
    hatch_->setVisible(shown);
}

} // namespace HalvoGameCommon::Origami
