/*
 * Builds the nodes that the base class moves with the touches, and has the outline redrawn frame
 * by frame.
 */
#include "games/arithmetic/eggs_for_sale/egg_selection.h"

#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "games/arithmetic/eggs_for_sale/shop_depths.h"
#include "ui/place.h"

namespace HalvoGameCommon::RedoRozOred
{

void EggSelection::addTo(Node* shop)
{
    auto add = [shop](const char* image, int z, Vec2 point = anchor::middle) {
        return place(shop, Sprite::create(getImagePath(image)), {}, point, z);
    };
    selectionArea = add("img_selectedArea_bg.png", kSelectedArea, anchor::bottomLeft);
    // With a size of 1 x 1, the scale set while dragging equals the rectangle's width and height.
    selectionArea->setContentSize({1, 1});
    startMarker = add("img_cursor_start.png", kTopmost);
    cursorMarker = add("img_cursor.png", kTopmost);
    bubble = add("img_expression_bg.png", kBubble);
    Size size = bubble->getContentSize();
    auto* label = HalvoGameLabel::create("0 × 0", 108, ParamManager::getInstance()->fontPath, Color::white,
                                         {size.width - 20, size.height});
    bubbleLabel_ = place(bubble, label, getMiddle(bubble));
    shop->addChild(outline = DrawNode::create(), kOutline);
    // The callback holds this object, which therefore has to live as long as the outline's
    // schedule.
    outline->schedule([this](float) { update(); }, "redraw");
    // Hides the markers and the bubble until the first touch. It uses the nodes made above, so it
    // comes last.
    onTouchEnded();
}

} // namespace HalvoGameCommon::RedoRozOred
