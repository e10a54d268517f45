#pragma once

#include <functional>
#include <list>

#include "engine/engine.h"

namespace HalvoGameCommon
{

enum class ItemDragMoveType { Linear, EaseIn, EaseOut, BackOut, ElasticOut, NoMove };

struct sItemDrag_slot {
    Ref<Node> slotNode;
    Ref<Node> hitNode;        // where an item drops and comes to rest; the slot itself if null
    Ref<Node> placedItemNode; // null while free
};

struct sItemDrag_item {
    Ref<Node> itemNode;
    Ref<Node> originNode;    // its home, if null originPosition
    Ref<Node> hitNode;       // what must touch a slot; the item itself if null
    Ref<Node> selectionNode; // rises while the item is held
    Vec2 originPosition, selectionOrigin;

    bool hasTargetSlot = false;
    Ref<Node> targetSlotNode;
    bool allowOtherSlots = false; // they take it and count as wrong; else they aren't there for it

    bool active = true; // can be taken
    bool dragging = false;
    bool cancelled = false; // the system ended its last drag, not the child
    int touch = 0;          // that holds it, and where that was last
    Vec2 finger;
    Ref<Node> placedSlotNode, overSlotNode;
};

// What the game hears and decides; it sets what it needs. A record lasts until it is removed.
struct ItemDragCallbacks {
    using Item = sItemDrag_item;
    using Slot = sItemDrag_slot;

    std::function<bool(Item*, Vec2 ownPoint)> checkDragStart;
    std::function<void(Item*)> onSelected, onDragBegan, onDragMoved, onDeselected;
    std::function<void(Item*, Slot*)> onDetachSlot; // taken out of the slot it was in
    std::function<void(Item*)> onTouchPlacedItem;   // which can't be taken any more

    std::function<bool(Item*, Slot*)> checkCollideSlot; // whether the slot is there for the item
    std::function<bool(Item*, Slot*)> checkDragOver;    // whether it shows so
    std::function<void(Item*, Slot*)> onDragOverSlot, onDragOutSlot;

    // Whether a free slot takes the item while it is still held. That is a success, and ends the drag.
    std::function<bool(Item*, Slot*)> checkSnap;
    std::function<bool(Item*, Slot*)> checkDrop; // whether it is right; else the target slot decides
    std::function<void(Item*, Slot*)> onSuccess, onSuccessEnded;
    std::function<Vec2(Item*, Slot*)> getSuccessPosition;
    // With the wrong slot, if any, and how far home is. After a cancelled touch: none, and 0.
    std::function<void(Item*, Slot*, float)> onReturnBegan, onReturnEnded;
    std::function<void(Item*)> onWrongShakeEnded;
};

struct ItemDragSettings {
    ItemDragMoveType successType = ItemDragMoveType::BackOut, returnType = ItemDragMoveType::BackOut;
    float successTime = 0.15f, returnTime = 0.15f;
    bool shakesWhenWrong = false;
    float shakeFactor = 1;
    bool risesWhenSelected = false;
    float riseOffset = 0, riseTime = 0.1f, fallTime = 0.1f;
    bool canDragAlreadyPlacedItem = false;
};

// Lets children drag items into slots. Right ones stay, the others go home.
class ItemDragControl : public Node, public ItemDragCallbacks
{
public:
    static ItemDragControl* create() { return make<ItemDragControl>(); }
    void createItemDragControl(); // as new, but for multi-touch

    void set_moveType_success(ItemDragMoveType type, float time);
    void set_moveType_return(ItemDragMoveType type, float time);
    void use_wrong_shake(bool on, float factor = 1);
    void use_selectedAnimation(bool on, float offset, float riseTime, float fallTime);
    void use_canDragAlreadyPlacedItem(bool on) { settings_.canDragAlreadyPlacedItem = on; }
    void setDragEnabled(bool enabled);
    bool isDragEnabled() const { return enabled_; }
    void setMultiTouchEnabled(bool enabled) { multiTouch_ = enabled; }

    void addSlot(Node* slot, Node* hitNode = nullptr);
    void addItem(Node* item, Node* originNode = nullptr, Node* selectionNode = nullptr, Node* hitNode = nullptr);
    void setItem_targetSlotNode(Node* item, Node* slot, bool allowOtherSlots = false);
    void setChainedSlot(Node* slot, Node* another); // the other one holds the slot's item as well
    void removeSlot(Node* slot);
    void removeItem(Node* item);
    void clearAllSlotsAndItems();
    sItemDrag_slot* findSlotData(Node* slot); // null when it isn't there
    sItemDrag_item* findItemData(Node* item);

    // Without a finger. Null: the item's target slot.
    void forceSuccessDrag(Node* item, Node* slot = nullptr);
    void forceReturnDrag(Node* item);
    void forceReturnDrag_all(); // those that are held
    void checkAll_DragOver();
    Vec2 getItemOriginPosition(const sItemDrag_item* item) const;
    void showSelectedAnimation_start(sItemDrag_item* item);
    void showSelectedAnimation_end(sItemDrag_item* item);

protected:
    ~ItemDragControl() override { clearAllSlotsAndItems(); }

private:
    struct Entry : sItemDrag_item {
        Ref<TouchListener> listener;
    };

    void dropLost(int touch);
    bool begin(Node* node, Touch* touch);
    void move(Node* node, Touch* touch);
    void end(Node* node, Touch* touch);
    void cancel(Node* node);

    sItemDrag_item* findHeldItem(Node* node);
    void detach(sItemDrag_item* item);
    bool snap(sItemDrag_item* item);
    void hover(Node* node);
    void leaveSlot(Node* node);
    sItemDrag_slot* searchCollideSlot(sItemDrag_item* item);
    bool isRight(sItemDrag_item* item, sItemDrag_slot* slot) const;
    void succeed(Node* node, Node* slotNode);
    void sendHome(Node* node, Node* wrongSlot);
    void letGo(Node* node);
    Vec2 getRestingPlace(Node* node) const;

    ItemDragSettings settings_;
    bool enabled_ = true, multiTouch_ = false;
    std::list<sItemDrag_slot> slots_;
    std::list<Entry> items_;
};

} // namespace HalvoGameCommon
