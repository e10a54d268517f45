#include "gamekit/guides/drag_hint.h"

#include "gamekit/guides/click_hand.h"
#include "gamekit/guides/idle_timer.h"

namespace HalvoGameCommon
{

DragHint* DragHint::create(std::function<Way()> findWay)
{
    constexpr float kPatience = 5;
    auto* hint = make<DragHint>();
    auto* idle = IdleTimer::create(kPatience, [hint, findWay = std::move(findWay)] { hint->show(findWay()); });
    idle->onTouched = [hint] { hint->removeChildByName("hand"); };
    hint->addChild(idle);
    idle->start();
    return hint;
}

void DragHint::show(const Way& way)
{
    removeChildByName("hand");
    if (!way.what || !way.where) return;
    auto getPlace = [this](const Node* node) {
        return convertToNodeSpace(node->getParent()->convertToWorldSpace(node->getBoundingBox().center()));
    };
    auto* hand = ClickHand::create();
    addChild(hand, 0, "hand");
    hand->showDrag(getPlace(way.what), getPlace(way.where), {}, [hand] { hand->removeFromParent(); });
}

} // namespace HalvoGameCommon
