#pragma once

#include "games/stage/origami/origami_item.h"

namespace HalvoGameCommon::Origami
{

// A place on the paper, hatched while a shape that it would take is in the hand. It stands at the paper's middle.
class Origami_slot : public Node
{
public:
    bool init(const Place& place, const Polygon& paper, Color color);
    void showHatch(bool shown);
    Vec2 getTarget() const { return getPosition() + place.rect.center(); }

    Place place;
    Origami_item* placedItem = nullptr;

private:
    DrawNode* hatch_ = nullptr;
};

} // namespace HalvoGameCommon::Origami
