#pragma once

#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::Sticky
{

// Where the members of a group stand, and whose hands they hold.
class StickyFormation
{
public:
    // The snakes have 15 places and the cluster has 4; more than that stand in a circle.
    enum class Type { row, ellipse, snake, rowOfThree, triangle, circle, cluster };
    static constexpr int kNobody = -1;
    struct Place {
        Vec2 anchor; // from the group's position
        int left = kNobody, right = kNobody;
    };

    void setFormation(int count, Type type);
    const std::vector<Place>& getPlaces() const { return places_; }

private:
    void turnHandsToNeighbours();

    std::vector<Place> places_;
};

} // namespace HalvoGameCommon::Sticky
