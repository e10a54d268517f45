/*
 * Keeps a record for each item and slot, and lets a touch listener per item drive begin(), move()
 * and end() or cancel(). A move may snap the item into a slot or else updates the slot it hovers
 * over; a release looks for the nearest slot and leads to succeed() or sendHome(), then letGo().
 * Callbacks run in the midst of these steps and may remove records or nodes. Methods therefore
 * pass nodes along, hold them by Ref where needed, and look records up again after a callback.
 */
#include "gamekit/dragging/item_drag_control.h"

#include <algorithm>
#include <limits>

#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

namespace
{

// Moves of the item and the rise of its selection node have separate tags, so replacing one kind
// doesn't stop the other.
enum { kMove = 112233, kRise = 918273 }; // tags of actions

template <class Callback, class... Arguments>
void call(const Callback& callback, Arguments... arguments)
{
    // The copy keeps the function alive while it runs, even if it replaces itself or
    // createItemDragControl() empties the callbacks.
    if (auto copy = callback) copy(arguments...);
}

void replaceAction(Node* node, Action* action, int tag)
{
    node->stopActionByTag(tag);
    action->setTag(tag);
    node->runAction(action);
}

Action* moveTo(Vec2 place, float time, ItemDragMoveType type)
{
    Action* move = act::moveTo(time, place);
    switch (type) {
    case ItemDragMoveType::EaseIn:
        return ease::in(move, 2);
    case ItemDragMoveType::EaseOut:
        return ease::out(move, 2);
    case ItemDragMoveType::BackOut:
        return ease::backOut(move);
    case ItemDragMoveType::ElasticOut:
        return ease::elasticOut(move, 0.3f);
    default:
        return move;
    }
}

// From the coordinates that `from` is placed in to those of `to`.
Affine getWay(const Node* from, const Node* to)
{
    // Applied from right to left: out of the parent of `from` into the world, then into the parent
    // of `to`. Both nodes need a parent.
    return to->getParent()->getNodeToWorldTransform().inverse() * from->getParent()->getNodeToWorldTransform();
}

// Gives the position of `node` in the coordinates of the parent of `other`, so that `other` can be
// moved there. If either has no parent, the position comes back unconverted.
Vec2 getPlaceBeside(const Node* node, const Node* other)
{
    bool bothStand = node->getParent() && other->getParent(); // games may take them off the stage
    return bothStand ? getWay(node, other) * node->getPosition() : node->getPosition();
}

Node* getHitNode(const sItemDrag_slot& slot)
{
    return slot.hitNode ? slot.hitNode : slot.slotNode;
}

// Adds the finger's step since the last call instead of jumping to the finger, so the item stays
// gripped where it was touched. In a parent scaled by 2, a step of 10 on the stage moves the node
// by 5.
void moveAlong(sItemDrag_item* item, Vec2 finger)
{
    Node *node = item->itemNode, *parent = node->getParent();
    Vec2 way = parent->convertToNodeSpace(finger) - parent->convertToNodeSpace(item->finger);
    node->setPosition(node->getPosition() + way);
    item->finger = finger;
}

} // namespace

// --- Settings

void ItemDragControl::createItemDragControl()
{
    // Assigning to the base part empties all callbacks at once, including any that are added to
    // the struct later.
    static_cast<ItemDragCallbacks&>(*this) = {};
    settings_ = {};
    clearAllSlotsAndItems();
    enabled_ = true;
}

void ItemDragControl::set_moveType_success(ItemDragMoveType type, float time)
{
    settings_.successType = type;
    settings_.successTime = time;
}

void ItemDragControl::set_moveType_return(ItemDragMoveType type, float time)
{
    settings_.returnType = type;
    settings_.returnTime = time;
}

void ItemDragControl::use_wrong_shake(bool on, float factor)
{
    settings_.shakesWhenWrong = on;
    settings_.shakeFactor = factor;
}

void ItemDragControl::use_selectedAnimation(bool on, float offset, float riseTime, float fallTime)
{
    settings_.risesWhenSelected = on;
    settings_.riseOffset = offset;
    settings_.riseTime = riseTime;
    settings_.fallTime = fallTime;
}

void ItemDragControl::setDragEnabled(bool enabled)
{
    enabled_ = enabled;
    // An item held at this moment stays `dragging`. While disabled, findHeldItem() turns its moves
    // and release away; dropLost() ends the drag when a touch with the same id begins later.
    for (auto& item : items_) SimpleUtil::setTouchEnabledAll(item.itemNode, enabled);
}

// --- Items and slots

sItemDrag_slot* ItemDragControl::findSlotData(Node* slot)
{
    // The records are in a std::list, so this pointer survives adding and removing others, but not
    // the removal of its own record.
    auto found = std::ranges::find(slots_, slot, [](auto& s) { return s.slotNode.get(); });
    return found == slots_.end() ? nullptr : &*found;
}

sItemDrag_item* ItemDragControl::findItemData(Node* item)
{
    auto found = std::ranges::find(items_, item, [](auto& i) { return i.itemNode.get(); });
    return found == items_.end() ? nullptr : &*found;
}

void ItemDragControl::addSlot(Node* slot, Node* hitNode)
{
    if (!findSlotData(slot)) slots_.push_back({slot, hitNode, {}});
}

void ItemDragControl::addItem(Node* item, Node* originNode, Node* selectionNode, Node* hitNode)
{
    if (findItemData(item)) return;
    Entry& entry = items_.emplace_back();
    entry.itemNode = item;
    entry.originNode = originNode;
    entry.hitNode = hitNode;
    entry.selectionNode = selectionNode;
    // Home is noted now, so without an origin node the item must stand in its place before it is
    // added.
    entry.originPosition = item->getPosition();
    if (selectionNode) entry.selectionOrigin = selectionNode->getPosition();

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    // The handlers capture the node and not the record, which is looked up on each touch and may
    // be gone by then.
    listener->onTouchBegan = [this, item](Touch* touch) { return begin(item, touch); };
    listener->onTouchMoved = [this, item](Touch* touch) { move(item, touch); };
    listener->onTouchEnded = [this, item](Touch* touch) { end(item, touch); };
    listener->onTouchCancelled = [this, item](Touch*) { cancel(item); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, item);
    entry.listener = listener;
}

void ItemDragControl::setItem_targetSlotNode(Node* item, Node* slot, bool allowOtherSlots)
{
    auto* data = findItemData(item);
    if (!data) return;
    // Set even for a null slot. Unless checkDrop decides otherwise, no slot is right for the item
    // then.
    data->hasTargetSlot = true;
    data->targetSlotNode = slot;
    data->allowOtherSlots = allowOtherSlots;
}

void ItemDragControl::setChainedSlot(Node* slot, Node* another)
{
    auto *from = findSlotData(slot), *to = findSlotData(another);
    // Only a free slot is chained, and the item's own `placedSlotNode` stays with the first. If
    // onSuccess does this, the item comes to rest between the two, as getRestingPlace() runs
    // afterwards.
    if (from && to && !to->placedItemNode) to->placedItemNode = from->placedItemNode;
}

void ItemDragControl::removeSlot(Node* slot)
{
    slots_.remove_if([slot](auto& s) { return s.slotNode == slot; });
}

void ItemDragControl::removeItem(Node* item)
{
    items_.remove_if([item](Entry& entry) {
        if (entry.itemNode != item) return false;
        Director::getInstance()->getEventDispatcher()->removeListener(entry.listener);
        return true;
    });
}

// Items leave through removeItem(), because emptying the list alone wouldn't take their listeners
// off the dispatcher.
void ItemDragControl::clearAllSlotsAndItems()
{
    slots_.clear();
    while (!items_.empty()) removeItem(items_.front().itemNode);
}

// --- Touches

// A release is lost when touches are switched off meanwhile. The same finger can't hold two.
void ItemDragControl::dropLost(int touch)
{
    auto lost = std::ranges::find_if(items_, [touch](auto& item) { return item.dragging && item.touch == touch; });
    if (lost != items_.end()) cancel(lost->itemNode);
}

bool ItemDragControl::begin(Node* node, Touch* touch)
{
    if (!enabled_) return false;
    dropLost(touch->getId());
    // Looked up only after dropLost(), whose callbacks may have removed the record.
    auto* item = findItemData(node);
    if (!item || !item->active || item->dragging) return false;
    // A placed item that must stay is examined further only if someone wants to hear of the touch.
    // The result is false either way, so no drag starts.
    bool fixed = item->placedSlotNode && !settings_.canDragAlreadyPlacedItem;
    if (fixed && !onTouchPlacedItem) return false;
    if (!multiTouch_ && std::ranges::any_of(items_, &sItemDrag_item::dragging)) return false;
    if (!node->getBoundingBox().contains(node->getParent()->convertToNodeSpace(touch->getLocation()))) return false;
    if (fixed) {
        call(onTouchPlacedItem, item);
        return false;
    }
    if (checkDragStart && !checkDragStart(item, node->convertToNodeSpace(touch->getLocation()))) return false;

    showSelectedAnimation_start(item);
    if (item->placedSlotNode) detach(item);
    // A move from the last drop may still be running and would pull the item away from the finger.
    // Its closing callback, such as onReturnEnded, is dropped with it.
    node->stopActionByTag(kMove);
    item->dragging = true;
    item->cancelled = false;
    item->touch = touch->getId();
    // The starting point from which moveAlong() measures the first step.
    item->finger = touch->getLocation();
    call(onDragBegan, item);
    return true;
}

void ItemDragControl::detach(sItemDrag_item* item)
{
    if (auto* slot = findSlotData(item->placedSlotNode)) call(onDetachSlot, item, slot);
    // The callback above still finds the item in its slot. Then all slots are searched, as chained
    // ones hold the same item.
    for (auto& slot : slots_)
        if (slot.placedItemNode == item->itemNode) slot.placedItemNode = nullptr;
    item->placedSlotNode = nullptr;
}

// The gate for move() and end(): null if dragging is disabled or the item is unknown, inactive,
// not held or without a parent, which moveAlong() needs.
sItemDrag_item* ItemDragControl::findHeldItem(Node* node)
{
    auto* item = findItemData(node);
    return enabled_ && item && item->active && item->dragging && node->getParent() ? item : nullptr;
}

void ItemDragControl::move(Node* node, Touch* touch)
{
    auto* item = findHeldItem(node);
    if (!item) return;
    Ref<Node> keep(node);
    moveAlong(item, touch->getLocation());
    call(onDragMoved, item);
    // onDragMoved may have ended the drag or removed the item, so it is looked up anew. A snap
    // ends the drag, and then there is nothing to hover.
    if ((item = findHeldItem(node)) && !snap(item)) hover(node);
}

bool ItemDragControl::snap(sItemDrag_item* item)
{
    if (!checkSnap) return false;
    // The first free slot that agrees wins, in the order in which they were added; distance plays
    // no part.
    auto taker =
        std::ranges::find_if(slots_, [&](auto& slot) { return !slot.placedItemNode && checkSnap(item, &slot); });
    if (taker == slots_.end()) return false;
    forceSuccessDrag(item->itemNode, taker->slotNode);
    return true;
}

void ItemDragControl::cancel(Node* node)
{
    auto* item = findItemData(node);
    if (!item || !item->dragging) return;
    Ref<Node> keep(node);
    // Makes sendHome() report a distance of 0. Unlike end(), this path doesn't ask whether
    // dragging is enabled, so a lost drag can still be ended.
    item->cancelled = true;
    forceReturnDrag(node);
}

void ItemDragControl::end(Node* node, Touch* touch)
{
    auto* item = findHeldItem(node);
    if (!item) return;
    Ref<Node> keep(node);
    moveAlong(item, touch->getLocation());
    // onDragOutSlot comes before the outcome is known, and may remove the item; hence the look-up
    // that follows.
    leaveSlot(node);
    if ((item = findItemData(node))) {
        auto* slot = searchCollideSlot(item);
        Ref<Node> slotNode = slot ? slot->slotNode : nullptr;
        if (slot && isRight(item, slot))
            succeed(node, slotNode);
        else
            sendHome(node, slotNode);
        // Comes after the outcome, so onSuccess and onReturnBegan still see the item as
        // `dragging`.
        letGo(node);
    }
    // The slot just filled may be one that another held item hovers over.
    checkAll_DragOver();
}

// --- Slots under items

sItemDrag_slot* ItemDragControl::searchCollideSlot(sItemDrag_item* item)
{
    Node* own = item->hitNode ? item->hitNode : item->itemNode;
    if (!own->getParent()) return nullptr;
    sItemDrag_slot* nearest = nullptr;
    float least = std::numeric_limits<float>::max();
    for (auto& slot : slots_) {
        Node* place = getHitNode(slot);
        bool isThere = !item->hasTargetSlot || item->allowOtherSlots || slot.slotNode == item->targetSlotNode;
        // A node may be both item and slot, but never its own slot. Without a parent there are no
        // coordinates to compare.
        if (!isThere || slot.slotNode == item->itemNode || !place->getParent()) continue;
        if (checkCollideSlot && !checkCollideSlot(item, &slot)) continue;
        Affine way = getWay(place, own);
        if (!own->getBoundingBox().intersects(way.bounds(place->getBoundingBox()))) continue;
        float distance = own->getPosition().distance(way * place->getPosition());
        // At equal distance the slot added earlier stays.
        if (distance >= least) continue;
        least = distance;
        nearest = &slot;
    }
    // Filled slots compete too. With a filled one at distance 10 and a free one at 30, the result
    // is null and not the farther slot.
    return nearest && !nearest->placedItemNode ? nearest : nullptr;
}

void ItemDragControl::hover(Node* node)
{
    auto* item = findItemData(node);
    if (!onDragOverSlot && !onDragOutSlot) return;
    auto* slot = searchCollideSlot(item);
    if (slot && checkDragOver && !checkDragOver(item, slot)) slot = nullptr;
    Ref<Node> slotNode = slot ? slot->slotNode : nullptr;
    // The callbacks run only when the slot changes, not with each move.
    if (slotNode == item->overSlotNode) return;
    leaveSlot(node);
    item = findItemData(node);
    slot = findSlotData(slotNode);
    if (!item || !slot) return;
    item->overSlotNode = slotNode;
    call(onDragOverSlot, item, slot);
}

void ItemDragControl::leaveSlot(Node* node)
{
    auto* item = findItemData(node);
    // Cleared before the callback, so that a nested call doesn't report the same slot twice. The
    // item must have a record here; the slot may have lost its own, and the callback then gets
    // null.
    Ref<Node> left = std::exchange(item->overSlotNode, nullptr);
    if (left) call(onDragOutSlot, item, findSlotData(left));
}

void ItemDragControl::checkAll_DragOver()
{
    // Collected first, since the callbacks of hover() may change the list.
    std::vector<Ref<Node>> held;
    for (auto& item : items_)
        if (item.active && item.dragging) held.push_back(item.itemNode);
    for (auto& node : held)
        if (findItemData(node)) hover(node);
}

bool ItemDragControl::isRight(sItemDrag_item* item, sItemDrag_slot* slot) const
{
    if (checkDrop) return checkDrop(item, slot);
    return !item->hasTargetSlot || slot->slotNode == item->targetSlotNode;
}

// --- Into the slot

void ItemDragControl::succeed(Node* node, Node* slotNode)
{
    auto* item = findItemData(node);
    auto* slot = findSlotData(slotNode);
    if (!item || !slot) return;
    // Item and slot are linked on both sides before onSuccess, which can rely on either.
    item->placedSlotNode = slotNode;
    slot->placedItemNode = node;
    call(onSuccess, item, slot);
    item = findItemData(node);
    // With NoMove the item stays where it was dropped, and onSuccessEnded isn't called.
    if (!item || settings_.successType == ItemDragMoveType::NoMove) return;

    Vec2 place = getSuccessPosition ? getSuccessPosition(item, findSlotData(slotNode)) : getRestingPlace(node);
    // The control and the slot node are held until the move is over. The item is only looked up,
    // so nothing is reported if its record is gone.
    auto ended = [keep = Ref<ItemDragControl>(this), node, slotNode = Ref<Node>(slotNode)] {
        if (auto* arrived = keep->findItemData(node)) call(keep->onSuccessEnded, arrived, keep->findSlotData(slotNode));
    };
    if (settings_.successTime > 0) {
        Action* settle = moveTo(place, settings_.successTime, settings_.successType);
        replaceAction(node, act::sequence({settle, act::call(ended)}), kMove);
    } else {
        // Without a duration all this happens at once, so onSuccessEnded comes even before the
        // caller's letGo().
        node->setPosition(place);
        ended();
    }
}

// The mean of all slots that hold the item, in the coordinates of its parent. Chained slots at x
// 100 and 200 give 150; with no slot it stays where it is.
Vec2 ItemDragControl::getRestingPlace(Node* node) const
{
    Vec2 sum;
    int count = 0;
    for (auto& slot : slots_) {
        if (slot.placedItemNode != node) continue;
        sum += getPlaceBeside(getHitNode(slot), node);
        ++count;
    }
    return count > 0 ? sum / float(count) : node->getPosition();
}

void ItemDragControl::forceSuccessDrag(Node* node, Node* slotNode)
{
    auto* item = findItemData(node);
    if (item && !slotNode) slotNode = item->targetSlotNode;
    if (!item || !findSlotData(slotNode)) return;
    leaveSlot(node);
    succeed(node, slotNode);
    letGo(node);
    checkAll_DragOver();
}

// --- Home

Vec2 ItemDragControl::getItemOriginPosition(const sItemDrag_item* item) const
{
    // Worked out anew on each call, so a home node that has moved is followed.
    return item->originNode ? getPlaceBeside(item->originNode, item->itemNode) : item->originPosition;
}

void ItemDragControl::sendHome(Node* node, Node* wrongSlot)
{
    auto* item = findItemData(node);
    if (!item) return;
    float distance = item->cancelled ? 0 : node->getPosition().distance(getItemOriginPosition(item));
    call(onReturnBegan, item, findSlotData(wrongSlot), distance);
    item = findItemData(node);
    if (!item || settings_.returnType == ItemDragMoveType::NoMove) return;

    std::vector<Action*> steps;
    Ref<ItemDragControl> keep(this);
    if (settings_.shakesWhenWrong && findSlotData(wrongSlot)) {
        if (item->selectionNode) item->selectionNode->stopActionByTag(kRise);
        steps.push_back(moveTo(getPlaceBeside(wrongSlot, node), settings_.successTime, settings_.successType));
        // The offsets add up to 0, so the shake ends where it began, over the slot. It lasts 0.4
        // seconds times the factor: 0.05 + 3 * 0.1 + 0.05.
        for (auto [x, time] : {std::pair(8.f, 0.05f), {-16.f, 0.1f}, {16.f, 0.1f}, {-16.f, 0.1f}, {8.f, 0.05f}})
            steps.push_back(act::moveBy(time * settings_.shakeFactor, {x, 0}));
        steps.push_back(act::call([keep, node] {
            if (auto* shaken = keep->findItemData(node)) keep->showSelectedAnimation_end(shaken);
            if (auto* shaken = keep->findItemData(node)) call(keep->onWrongShakeEnded, shaken);
        }));
    }
    steps.push_back(moveTo(getItemOriginPosition(item), settings_.returnTime, settings_.returnType));
    steps.push_back(act::call([keep, node, wrongSlot = Ref<Node>(wrongSlot), distance] {
        auto* back = keep->findItemData(node);
        if (back) call(keep->onReturnEnded, back, keep->findSlotData(wrongSlot), distance);
    }));
    replaceAction(node, act::sequence(steps), kMove);
}

void ItemDragControl::forceReturnDrag(Node* node)
{
    if (!findItemData(node)) return;
    leaveSlot(node);
    sendHome(node, nullptr);
    letGo(node);
}

void ItemDragControl::forceReturnDrag_all()
{
    std::vector<Ref<Node>> held;
    // An item can be held and placed at once while onSuccess runs, as letGo() is still to come. It
    // is left in its slot.
    for (auto& item : items_)
        if (item.dragging && !item.placedSlotNode) held.push_back(item.itemNode);
    for (auto& node : held) forceReturnDrag(node);
}

// --- The look of a held item

void ItemDragControl::letGo(Node* node)
{
    auto* item = findItemData(node);
    if (!item) return;
    item->dragging = false;
    showSelectedAnimation_end(item);
}

void ItemDragControl::showSelectedAnimation_start(sItemDrag_item* item)
{
    call(onSelected, item);
    // Measured from the stored origin and not from the present position, so picking the item up
    // again during the fall doesn't raise it higher.
    Vec2 raised = item->selectionOrigin + Vec2(0, settings_.riseOffset);
    if (settings_.risesWhenSelected && item->selectionNode)
        replaceAction(item->selectionNode, act::moveTo(settings_.riseTime, raised), kRise);
}

void ItemDragControl::showSelectedAnimation_end(sItemDrag_item* item)
{
    // Both are copied first, because onDeselected may remove the record; the node still comes
    // down.
    Ref<Node> fallen = item->selectionNode;
    Vec2 place = item->selectionOrigin;
    call(onDeselected, item);
    if (settings_.risesWhenSelected && fallen) replaceAction(fallen, act::moveTo(settings_.fallTime, place), kRise);
}

} // namespace HalvoGameCommon
