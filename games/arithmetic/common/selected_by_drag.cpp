/*
 * Keeps the rectangle as the scale of a 1 x 1 node, from which both the outline and the collision
 * test read it. A touch sets the start, moves stretch the scale and the end sets it back to zero;
 * update() redraws the outline to match.
 */
#include "games/arithmetic/common/selected_by_drag.h"

#include <cmath>

void SelectedByDrag::onTouchBegan(Vec2 point)
{
    startPoint_ = point;
    selectionArea->setScale(0);
    for (Node* node : std::initializer_list<Node*>{selectionArea, outline, cursorMarker, startMarker}) {
        node->setPosition(point);
        node->setVisible(true);
    }
}

void SelectedByDrag::onTouchMoved(Vec2 point)
{
    constexpr Vec2 kBesideFinger{220, 90};
    cursorMarker->setVisible(true);
    cursorMarker->setPosition(point);
    Vec2 way = point - startPoint_;
    selectionArea->setScale(way.x, way.y);

    // The bubble goes ahead of the finger unless it would cross the screen's edge. With the finger
    // at 200, a bubble 300 wide would reach 200 - 220 - 150 = -170 on the left, so it goes to the
    // right.
    float aside = way.x > 0 ? kBesideFinger.x : -kBesideFinger.x, half = bubble->getContentSize().width / 2;
    float onScreen = bubble->getParent()->convertToWorldSpace(point + Vec2(aside, 0)).x;
    if (onScreen - half <= 0)
        aside = kBesideFinger.x;
    else if (onScreen + half >= Director::getInstance()->getWinSize().width)
        aside = -kBesideFinger.x;
    bubble->setPosition(point + Vec2(aside, kBesideFinger.y));
    bubble->setVisible(true);
}

void SelectedByDrag::onTouchEnded()
{
    selectionArea->setScale(0);
    for (Node* node : {cursorMarker, bubble, startMarker}) node->setVisible(false);
}

void SelectedByDrag::update()
{
    constexpr float kLine = 6;
    if (!outline) return;
    outline->clear();
    if (!selectionArea) return;
    Vec2 way(selectionArea->getScaleX(), selectionArea->getScaleY());
    outline->setLineWidth(kLine);
    // The outline was placed at the start point, so its own origin is one corner. The other is
    // negative after a drag to the left or down.
    if (way != Vec2()) outline->drawRect({}, way, Color::white);
}

static Rect truncate(const Rect& r)
{
    return {std::trunc(r.origin.x), std::trunc(r.origin.y), std::trunc(r.size.width), std::trunc(r.size.height)};
}

bool SelectedByDrag::chcekCollisionSelectedRect(Vec2 middle, Size size) const
{
    return truncate(selectionArea->getBoundingBox()).intersects(truncate({middle - Vec2(size) / 2, size}));
}
