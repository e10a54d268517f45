/*
 * Simulated touches drag two cards towards two plates, and the callbacks that ItemDragControl
 * fires are compared as words in one string. The callbacks set in SetUp go through tell(), which
 * appends the word and a letter for the slot, so an expected string pins which callbacks came, in
 * what order and with which plate. drop() clears the string, plays a whole drag and lets a second
 * pass before it returns what was told. Tests that press, move and lift in separate steps read the
 * string themselves and have to clear it when they want a fresh start.
 */
#include "gamekit/dragging/item_drag_control.h"

#include "tests/engine/widgets/stage.h"

using namespace HalvoGameCommon;

// Cards of 100 x 100 at the bottom, plates of 200 x 200 above them.
class ItemDragTest : public engine::Stage
{
protected:
    void SetUp() override
    {
        Stage::SetUp();
        drag = ItemDragControl::create();
        scene->addChild(drag);
        for (int i = 0; i < 2; ++i) {
            plates[i] = put(kPlates[i], 200);
            drag->addSlot(plates[i]);
        }
        for (int i = 0; i < 2; ++i) {
            cards[i] = put(kCards[i], 100);
            drag->addItem(cards[i]);
        }
        drag->onDragOverSlot = [this](auto*, auto* slot) { tell("over", slot); };
        drag->onDragOutSlot = [this](auto*, auto* slot) { tell("out", slot); };
        drag->onSuccess = [this](auto*, auto* slot) { tell("success", slot); };
        drag->onSuccessEnded = [this](auto*, auto* slot) { tell("settled", slot); };
        drag->onReturnBegan = [this](auto*, auto* slot, float) { tell("return", slot); };
        drag->onReturnEnded = [this](auto*, auto* slot, float) { tell("home", slot); };
    }

    Node* put(Vec2 place, float side)
    {
        auto* node = Node::create();
        node->setContentSize({side, side});
        node->setAnchorPoint({0.5f, 0.5f});
        node->setPosition(place);
        scene->addChild(node);
        return node;
    }
    void tell(const char* what, sItemDrag_slot* slot)
    {
        told += std::string(told.empty() ? "" : " ") + what;
        // A null slot adds no letter: "return" is a card going home without a slot, "returnB" one
        // that plate B refused.
        if (slot) told += slot->slotNode == plates[0] ? "A" : "B";
    }
    void dragTo(Vec2 from, Vec2 to)
    {
        press(from);
        moveTo(to, 10);
        lift();
    }
    std::string drop(Vec2 from, Vec2 to)
    {
        told = "";
        dragTo(from, to);
        // Settling and flying home take time, so without this wait "settled" or "home" would be
        // missing from the result.
        frames(1);
        return told;
    }

    // At kNowhere a card spans 1450 to 1550 across, while the right plate ends at 700, so no plate
    // is touched there.
    static constexpr Vec2 kCards[]{{300, 200}, {600, 200}}, kPlates[]{{300, 1000}, {600, 1000}}, kNowhere{1500, 700};
    ItemDragControl* drag = nullptr;
    Node *plates[2]{}, *cards[2]{};
    std::string told;
};

TEST_F(ItemDragTest, IntoTheNearestFreeSlotOrHome)
{
    EXPECT_EQ(drop(kCards[0], kNowhere), "return home");
    EXPECT_EQ(cards[0]->getPosition(), kCards[0]);
    // The drop point is 140 from the centre of plate A and 160 from that of plate B. The card then
    // moves on to the exact centre of A.
    EXPECT_EQ(drop(kCards[0], {440, 1000}), "overA outA successA settledA") << "touches both";
    EXPECT_EQ(cards[0]->getPosition(), kPlates[0]);
    EXPECT_EQ(drop(kCards[1], {440, 1000}), "overB outB return home") << "the nearest one is taken";
    // The empty string means that the press isn't taken at all: not even a return is told, as
    // dragging placed items has to be switched on first.
    EXPECT_EQ(drop(kPlates[0], kNowhere), "") << "what has been placed stays";
}

TEST_F(ItemDragTest, OnlyTheTargetCounts)
{
    drag->setItem_targetSlotNode(cards[0], plates[0]);
    // With a target set, plate B causes no "over" either, although the card is dropped right on
    // it.
    EXPECT_EQ(drop(kCards[0], kPlates[1]), "return home") << "the other slot isn't there for it";
    // The third argument lets the wrong plate take part: it is told as "over", and the return now
    // names it.
    drag->setItem_targetSlotNode(cards[0], plates[0], true);
    EXPECT_EQ(drop(kCards[0], kPlates[1]), "overB outB returnB homeB");
    drag->use_wrong_shake(true);
    dragTo(kCards[0], {620, 980});
    frames(0.2f);
    // The drop was 20 to the right of the plate's centre. Being within 16 of it shows that the
    // card was pulled to the plate and shakes there before it goes home.
    EXPECT_NEAR(cards[0]->getPositionX(), kPlates[1].x, 16);
    frames(1);
    EXPECT_EQ(cards[0]->getPosition(), kCards[0]);
    // checkDrop outranks the target: plate B accepts the card although its target is still plate
    // A.
    drag->checkDrop = [](auto*, auto*) { return true; };
    EXPECT_EQ(drop(kCards[0], kPlates[1]), "overB outB successB settledB");
}

TEST_F(ItemDragTest, TakenOutAgain)
{
    drag->use_canDragAlreadyPlacedItem(true);
    drag->onDetachSlot = [this](auto*, auto* slot) { tell("detach", slot); };
    drop(kCards[0], kPlates[0]);
    // A card in one of two chained plates keeps the other one taken too, so the second card finds
    // plate B closed without an "over".
    drag->setChainedSlot(plates[0], plates[1]);
    EXPECT_EQ(drop(kCards[1], kPlates[1]), "return home");
    // The detach is told before "over", and the card still lies on plate A at that moment, hence
    // "overA outA" on the way out.
    EXPECT_EQ(drop(kPlates[0], {300, 600}), "detachA overA outA return home");
    EXPECT_EQ(drop(kCards[1], kPlates[1]), "overB outB successB settledB") << "both slots are free again";
}

TEST_F(ItemDragTest, OneFingerAtATimeUnlessTold)
{
    // The second press is made in both rounds; the flag alone decides whether it starts a drag.
    for (bool several : {false, true}) {
        drag->setMultiTouchEnabled(several);
        press(kCards[0], 0);
        press(kCards[1], 1);
        EXPECT_TRUE(drag->findItemData(cards[0])->dragging);
        EXPECT_EQ(drag->findItemData(cards[1])->dragging, several);
        lift(0), lift(1);
        // Both cards must be done with their way home before the next round presses them at the
        // same places.
        frames(0.5f);
    }
    drag->setDragEnabled(false);
    EXPECT_EQ(drop(kCards[0], kPlates[0]), "");
    drag->setDragEnabled(true);
    EXPECT_EQ(drop(kCards[0], kPlates[0]), "overA outA successA settledA");
}

TEST_F(ItemDragTest, SlotsAndItemsOfOtherParents)
{
    auto* tray = put({1000, 200}, 100);
    // The item measures 200 in its tray but 100 on the screen, so the control has to convert
    // between the two spaces when it moves it.
    tray->setScale(0.5f);
    auto* small = Node::create();
    small->setContentSize({200, 200});
    tray->addChild(small);
    drag->addItem(small);
    EXPECT_EQ(drop({1000, 200}, kPlates[1]), "overB outB successB settledB");
    // The parent is asked for again after the drop, and the places are compared in world space, so
    // the check holds whichever parent the item has by then.
    Vec2 place = small->getParent()->convertToWorldSpace(small->getPosition());
    EXPECT_NEAR(place.distance(kPlates[1]), 0, 0.1f);
}

TEST_F(ItemDragTest, ForcedByTheGame)
{
    drag->setItem_targetSlotNode(cards[0], plates[1]);
    // No finger is involved, so success comes without "over" and "out", and the target plate is
    // the one that gets the card.
    drag->forceSuccessDrag(cards[0]);
    frames(1);
    EXPECT_EQ(told, "successB settledB");
    told = "";
    press(kCards[1]);
    moveTo(kPlates[0], 5);
    // The return is forced while the finger is still down. The lift that follows must not add a
    // second return.
    drag->forceReturnDrag_all();
    lift();
    frames(1);
    EXPECT_EQ(told, "overA outA return home");
}

TEST_F(ItemDragTest, AReleaseThatNobodyHeardHoldsNothingUp)
{
    press(kCards[0]);
    moveTo(kNowhere, 5);
    // With dragging off the lift isn't heard, so the card stays where the finger left it, still
    // counted as held.
    drag->setDragEnabled(false);
    lift();
    drag->setDragEnabled(true);
    EXPECT_EQ(cards[0]->getPosition(), kNowhere);
    // One finger at a time is the rule here, so a drag left open would block this one. The next
    // touch sends the stray card home and then works as usual.
    drop(kCards[1], kPlates[0]);
    EXPECT_EQ(cards[0]->getPosition(), kCards[0]);
    EXPECT_EQ(cards[1]->getPosition(), kPlates[0]);
}

TEST_F(ItemDragTest, WhatLeavesTheStageStaysQuiet)
{
    drag->setMultiTouchEnabled(true);
    drag->onSuccess = [this](auto* item, auto*) { item->itemNode->removeFromParent(); };
    press(kCards[1], 1);
    drop(kCards[0], kPlates[0]);
    // This card is still held by finger 1 when it leaves the scene. The calls below must cope with
    // an item whose node has no parent.
    cards[1]->removeFromParent();
    drag->checkAll_DragOver();
    drag->forceReturnDrag_all();
    lift(1);
    EXPECT_EQ(cards[0]->getParent(), nullptr);
    EXPECT_FALSE(drag->findItemData(cards[1])->dragging);
}

TEST_F(ItemDragTest, TheGameMayRemoveWhatItIsGiven)
{
    drag->onSuccess = [this](auto* item, auto*) {
        // The Ref is taken before removeItem, since the item's data can't be relied on afterwards,
        // and it keeps the card alive until the callback ends.
        Ref<Node> card = item->itemNode;
        drag->removeItem(card);
        card->removeFromParent();
    };
    drop(kCards[0], kPlates[0]);
    EXPECT_FALSE(drag->findItemData(cards[0]));
    // The lists are emptied from inside a callback, so the control must not go on using the item
    // or slot it was just working on.
    drag->onReturnBegan = [this](auto*, auto*, float) { drag->clearAllSlotsAndItems(); };
    drop(kCards[1], kNowhere);
    drag->removeFromParent();
    // The card is still in the scene, but with its control gone a touch on it has no effect. From
    // here on drag must not be used.
    EXPECT_EQ(drop(kCards[1], kPlates[1]), "");
}

TEST_F(ItemDragTest, ACancelledTouchSendsItHomeUnjudged)
{
    drag->onReturnEnded = [this](auto* item, auto* slot, float distance) {
        // A cancelled touch is recognised by the item's flag together with a distance of 0; other
        // returns are told as "home".
        tell(item->cancelled && distance == 0 ? "excused" : "home", slot);
    };
    press(kCards[0]);
    moveTo(kPlates[0], 10);
    cancel();
    frames(1);
    // The card was over a free plate, yet a cancelled touch neither places it nor names the plate
    // in the return.
    EXPECT_EQ(told, "overA outA return excused");
    EXPECT_EQ(cards[0]->getPosition(), kCards[0]);
    EXPECT_EQ(drop(kCards[0], kNowhere), "return home");
}

TEST_F(ItemDragTest, SnapsInWhileItIsHeld)
{
    // Callbacks may be left unset; clearing these two also keeps "over" and "out" out of the
    // string.
    drag->onDragOverSlot = drag->onDragOutSlot = nullptr;
    drag->checkSnap = [](auto* item, auto* slot) { return slot->slotNode->getBoundingBox().contains(item->finger); };
    press(kCards[0]);
    // The finger passes through the plate, which spans 900 to 1100 in height, and goes on to 1400.
    // The card snaps in on the way and no longer follows.
    moveTo(kPlates[0] + Vec2(0, 400), 20);
    frames(1);
    EXPECT_EQ(told, "successA settledA");
    lift();
    frames(1);
    // The late lift adds nothing, so a card that snapped in isn't judged a second time.
    EXPECT_EQ(told, "successA settledA");
    EXPECT_EQ(cards[0]->getPosition(), kPlates[0]);
    EXPECT_EQ(drop(kCards[1], kPlates[0]), "return home") << "the plate is taken";
}
