#pragma once

#include "engine/engine.h"

// A rectangle from where a finger came down to where it is now. The owner makes the nodes, all in one
// parent, and passes on its touches, in that parent's coordinates, and its frames.
class SelectedByDrag
{
public:
    void onTouchBegan(Vec2 point);
    void onTouchMoved(Vec2 point);
    void onTouchEnded();
    void update();

    // Whether the rectangle touches a thing of that size around that point.
    bool chcekCollisionSelectedRect(Vec2 middle, Size size) const;

    Node* cursorMarker = nullptr;
    Node* startMarker = nullptr;
    Node* bubble = nullptr;        // floats beside the finger
    Node* selectionArea = nullptr; // 1 x 1, anchored at its bottom left
    DrawNode* outline = nullptr;

private:
    Vec2 startPoint_;
};
