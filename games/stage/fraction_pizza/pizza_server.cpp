/*
 * Lets pieces be dragged from the pizza to a plate until the wanted number lies there. init ties
 * each piece to one slot, and the drag callbacks do the rest: a successful drop goes to accept,
 * which counts it, and a failed one returns. A hand shows the move after a pause; a new drag stops
 * its timer. The owner must set onPlaced before the first drop, since accept calls it unchecked.
 */
#include "games/stage/fraction_pizza/pizza_server.h"

namespace HalvoGameCommon::FractionPizza
{

static constexpr float kSnapReach = 200, kShortestAttempt = 100, kFirstHintDelay = 3, kHintPeriod = 5;
static constexpr int kHeldZ = 100, kGuideTag = 1;

static PizzaPiece* getPiece(const sItemDrag_item* item)
{
    return static_cast<PizzaPiece*>(item->itemNode.get());
}

bool PizzaServer::init(Pizza* pizza, Node* plate, int wanted)
{
    pizza_ = pizza;
    wanted_ = wanted;
    // A slot lies as far from the plate's middle as its piece does from the pizza's origin, so
    // this one vector serves the hint for whichever piece is picked.
    way_ = convertPoint(plate, getMiddle(plate), pizza);
    guideHand_ = GuideHand::create();
    addChild(guideHand_);
    processItemDragControl();
    for (PizzaPiece* piece : pizza->getPieces()) {
        Node* slot = addGroup(plate, piece->getContentSize(), getMiddle(plate) + piece->getPosition(), anchor::middle);
        dragControl_->addItem(piece);
        dragControl_->addSlot(slot);
        dragControl_->setItem_targetSlotNode(piece, slot);
    }
    startGuideTimer(kFirstHintDelay);
    return true;
}

void PizzaServer::processItemDragControl()
{
    using Item = sItemDrag_item;
    using Slot = sItemDrag_slot;
    dragControl_ = ItemDragControl::create();
    addChild(dragControl_);
    dragControl_->checkDragStart = [](Item* item, Vec2 point) { return getPiece(item)->isSolid(point); };
    dragControl_->onDragBegan = [this](Item* item) {
        getPiece(item)->setLocalZOrder(kHeldZ);
        getPiece(item)->showLifted(true);
        stopActionByTag(kGuideTag);
        guideHand_->hide();
        playEffect("pizza_slice_click.mp3");
    };
    // Drop and hover share one test, so a piece shown over its place also passes for a drop: the
    // two middles are at most 200 apart in world space.
    dragControl_->checkDrop = dragControl_->checkDragOver = [](Item* item, Slot* slot) {
        auto inWorld = [](Node* node) { return node->convertToWorldSpace(getMiddle(node)); };
        return inWorld(item->itemNode).distance(inWorld(slot->slotNode)) <= kSnapReach;
    };
    dragControl_->onDragOverSlot = [](Item* item, Slot*) {
        getPiece(item)->showOverItsPlace(true);
        playEffect("pizza_slice_highlight.mp3");
    };
    dragControl_->onDragOutSlot = [](Item* item, Slot*) { getPiece(item)->showOverItsPlace(false); };
    dragControl_->onSuccess = [this](Item* item, Slot*) { accept(getPiece(item)); };
    dragControl_->onSuccessEnded = [](Item* item, Slot*) { getPiece(item)->setLocalZOrder(getPiece(item)->zIndex); };
    dragControl_->onReturnBegan = [this](Item* item, Slot*, float distance) {
        item->active = false;
        getPiece(item)->showLifted(false);
        startGuideTimer(kFirstHintDelay);
        if (distance > kShortestAttempt) playEffect("pizza_slice_return.mp3");
    };
    dragControl_->onReturnEnded = [](Item* item, Slot*, float) {
        item->active = true;
        getPiece(item)->setLocalZOrder(getPiece(item)->zIndex);
    };
}

std::vector<PizzaPiece*> PizzaServer::getUnplaced() const
{
    // A copy, so the erasing below leaves the pizza's own list whole.
    auto pieces = pizza_->getPieces();
    std::erase_if(pieces, std::mem_fn(&PizzaPiece::isPlaced));
    return pieces;
}

void PizzaServer::accept(PizzaPiece* piece)
{
    piece->isPlaced = true;
    piece->showLifted(false);
    onPlaced(++placed_);
    playEffect("pizza_slice_pin.mp3");
    if (placed_ < wanted_) return startGuideTimer(kFirstHintDelay);

    // With 3 wanted of 8 pieces, the third one ends the dragging and dims the other 5; the hint
    // timer isn't started again.
    dragControl_->setDragEnabled(false);
    for (PizzaPiece* left : getUnplaced()) left->showDimmed();
    runAfter(this, 0.15f, onFinished);
}

void PizzaServer::startGuideTimer(float seconds)
{
    restartTimer(this, kGuideTag, seconds, [this] {
        // pick needs a piece to choose from. accept restarts the timer while fewer than wanted_
        // are placed, so wanted_ must not exceed the number of pieces.
        Vec2 from = pick(getUnplaced())->getGuidePoint();
        guideHand_->dragOnce(from, from + way_);
        playEffect("guide_display.mp3");
        startGuideTimer(kHintPeriod);
    });
}

} // namespace HalvoGameCommon::FractionPizza
