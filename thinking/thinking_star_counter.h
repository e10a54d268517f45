#pragma once

#include "engine/engine.h"

class VeskLabelV2;

// The child's thinking stars in the window's upper right corner, for stars to fly into.
class ThinkingStarCounter : public Node
{
public:
    static constexpr Vec2 kFromCorner{80, 72};

    static ThinkingStarCounter* addTo(Node* parent, int stars, int starsToCome);
    void show(int stars);
    Vec2 getStarInWorld() const;

private:
    Node* star_ = nullptr;
    VeskLabelV2* label_ = nullptr;
};
