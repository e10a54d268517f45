/*
 * Runs the play of one puzzle, from dragging to judging to hints. A drag begins in pickUp, which
 * refills the tray, and a drop on a blank cell ends in arrive, which takes the right or the wrong
 * path and restarts the hint timer. Which cells are filled is recorded by the board alone, and
 * everything here asks it. init must come before start_game, which registers the cells and pieces
 * built there for dragging.
 */
#include "games/stage/sudoku/sudoku_stage.h"

#include "games/stage/sudoku/sudoku_toggle_button.h"

namespace HalvoGameCommon::Sudoku
{

static constexpr Vec2 kSmallBoard{755, 104}, kLargeBoard{731, 64}, kToggleFromMiddle{171, 1383};
static constexpr float kTrayX = 2072, kSmallTrayTop = 975, kSmallTrayStep = 245;
static constexpr float kLargeTrayTop = 1166, kLargeTrayStep = 229; // below the level's badge
static constexpr float kIdleSeconds = 10;
static constexpr int kWrongDropsToReveal = 3;
enum { kEffectZ = 5, kDraggedZ = 10, kHintZ = 20 };
enum { kHintTag = 174932, kWrongItemTag = 198498 };
static constexpr char kAtlas[] = "sudoku.atlas";

bool Sudoku_stage::init(const Puzzle& puzzle, Size size)
{
    bool isSmall = puzzle.gridSize == 4;
    board_ = place(this, make<Sudoku_board>(puzzle), isSmall ? kSmallBoard : kLargeBoard, anchor::bottomLeft);
    auto* toggle = make<Sudoku_toggle_button>();
    toggle->onChanged = [this](eNumberIconState state) { changeNumberIconState(state); };
    place(this, toggle, Vec2(size.width / 2, 0) + kToggleFromMiddle, anchor::bottomLeft);

    for (int value = 1; value <= puzzle.gridSize; ++value) {
        // The tray runs downwards: in a small puzzle the corner of value 3 is at 975 - 2 * 245 =
        // 485. Pieces are added in order of value, so that value v has index v - 1.
        float down = (isSmall ? kSmallTrayStep : kLargeTrayStep) * float(value - 1);
        Vec2 corner(kTrayX, (isSmall ? kSmallTrayTop : kLargeTrayTop) - down);
        Sudoku_item* item = trayItems_.emplace_back(addItem(value, {}));
        // Set only now because the middle depends on the size of the finished piece.
        item->setPosition(corner + getMiddle(item));
    }
    hintCube_ = place(this, StageSpine::create("sudoku_cube.json", kAtlas), {}, anchor::middle, kHintZ);
    hintCube_->setName("hintCube");
    hintGlow_ = place(this, StageSpine::create("button_hint.json", kAtlas), {}, anchor::middle, kHintZ);
    hintGlow_->setName("hintGlow");
    // Needs both spines in place, since it works on each of them.
    hideHint();
    return true;
}

Sudoku_item* Sudoku_stage::addItem(int value, Vec2 middle)
{
    auto* item = place(this, make<Sudoku_item>(value), middle);
    // A piece made after a toggle must show the same kind of face as the others.
    item->face->changeNumberIconState(iconState_);
    return item;
}

void Sudoku_stage::start_game()
{
    processItemDragControl();
    startHintTimer();
}

void Sudoku_stage::changeNumberIconState(eNumberIconState state)
{
    if (board_->getPuzzle().isComplete()) return;
    iconState_ = state;
    for (Sudoku_block* block : board_->getBlocks()) block->face->changeNumberIconState(state);
    // Goes through the children, not trayItems_, because a piece being dragged or shown as wrong
    // has left that list but is still on the stage.
    for (Node* child : getChildren())
        if (auto* item = dynamic_cast<Sudoku_item*>(child)) item->face->changeNumberIconState(state);
    playEffect("toggle.mp3");
}

Vec2 Sudoku_stage::getPlaceOf(const Sudoku_block* block) const
{
    return convertPoint(board_, block->getPosition(), this);
}

std::string Sudoku_stage::getCubeAnimation(const std::string& kind) const
{
    return kind + (board_->getPuzzle().gridSize == 4 ? "_large" : "_small");
}

// --- Dragging

static Sudoku_item* getPiece(const sItemDrag_item* item)
{
    // The cast holds because only Sudoku_items are ever added to the drag control as items, and
    // likewise only blocks as slots.
    return static_cast<Sudoku_item*>(item->itemNode.get());
}

static Sudoku_block* getBlock(const sItemDrag_slot* slot)
{
    return static_cast<Sudoku_block*>(slot->slotNode.get());
}

void Sudoku_stage::processItemDragControl()
{
    using Item = sItemDrag_item*;
    using Slot = sItemDrag_slot*;
    auto* drag = dragControl_ = ItemDragControl::create();
    drag->set_moveType_success(ItemDragMoveType::EaseIn, 0.1f);
    drag->set_moveType_return(ItemDragMoveType::NoMove, 0.1f);
    addChild(drag);
    for (Sudoku_block* block : board_->getBlocks()) drag->addSlot(block);
    for (Sudoku_item* item : trayItems_) drag->addItem(item);

    drag->onDragBegan = [this](Item item) { pickUp(getPiece(item)); };
    // One test serves both hovering and dropping: the piece's position must lie in a cell that is
    // still blank. It is converted first because the cells' bounding boxes are in the board's
    // coordinates.
    drag->checkCollideSlot = drag->checkDrop = [this](Item item, Slot slot) {
        Vec2 piece = convertPoint(this, item->itemNode->getPosition(), board_);
        return !board_->isFilled(getBlock(slot)) && getBlock(slot)->getBoundingBox().contains(piece);
    };
    drag->onDragOverSlot = [](Item item, Slot slot) {
        getBlock(slot)->showDragover(true);
        getPiece(item)->showDragover(true);
        playEffect("board_highlight.mp3");
    };
    drag->onDragOutSlot = [](Item item, Slot slot) {
        getBlock(slot)->showDragover(false);
        getPiece(item)->showDragover(false);
    };
    drag->onSuccess = [](Item item, Slot) { item->active = false; };
    drag->onSuccessEnded = [this](Item item, Slot slot) {
        // The slot keeps no hold on the piece, as arrive disposes of it. Whether the cell takes
        // another is decided by isFilled in the test above.
        slot->placedItemNode = nullptr;
        arrive(getBlock(slot), getPiece(item));
    };
    // A piece let go elsewhere fades out where it is, since pickUp has already put another in its
    // place. The timer starts again because pickUp stopped it.
    drag->onReturnBegan = [this](Item item, Slot, float) {
        fadeAway(item->itemNode, 0.05f);
        dragControl_->removeItem(getPiece(item));
        startHintTimer();
    };
}

void Sudoku_stage::pickUp(Sudoku_item* item)
{
    // Reads the position as the drag begins, while it is still the piece's place in the tray.
    Sudoku_item* fresh = trayItems_[item->value - 1] = addItem(item->value, item->getPosition());
    dragControl_->addItem(fresh);
    item->setLocalZOrder(kDraggedZ);
    item->showStartAnim();
    // Also stops the timer, so that no hint starts from it during the drag.
    hideHint();
    playEffect("block_select.mp3");
}

// --- Judging

void Sudoku_stage::arrive(Sudoku_block* block, Sudoku_item* item)
{
    dragControl_->removeItem(item);
    bool isRight = item->value == block->value;
    isRight ? processItemPlacedSuccess(block, item) : processItemPlacedWrong(block, item);
    playEffect(isRight ? "correct.mp3" : "wrong.mp3");
    // Comes after the judging, so that a drop which completes the puzzle starts no timer.
    startHintTimer();
}

void Sudoku_stage::processItemPlacedSuccess(Sudoku_block* block, Sudoku_item* item)
{
    auto* cube = StageSpine::create("sudoku_cube.json", kAtlas);
    cube->skeletonNode->setSkin("color_" + std::to_string(block->value));
    cube->showAndRemove(getCubeAnimation("correct"));
    place(this, cube, getPlaceOf(block), anchor::middle, kEffectZ);
    // Has to precede the isComplete test below, which reads the blank flag cleared here.
    board_->fill(block);
    fadeAway(item, 0.05f);
    wrongCount_ = 0;
    if (!board_->getPuzzle().isComplete()) return;

    // Other pieces may still be in the air when the last cell is filled. If their return calls
    // startHintTimer, that does nothing, as the puzzle is complete.
    dragControl_->forceReturnDrag_all();
    dragControl_->setDragEnabled(false);
    hideHint();
    onSolve();
    runAfter(this, 1.5f, onNext);
}

void Sudoku_stage::processItemPlacedWrong(Sudoku_block* block, Sudoku_item* item)
{
    board_->showWrongRects(block, item->value);
    // Fades an earlier wrong piece before wrongItem_ is overwritten; otherwise nothing would point
    // to it and it would stay on the stage.
    hideItemWrong();
    item->runAction(shakeSideways(8));
    wrongItem_ = item;
    // Restarting the timer keeps the one of an earlier piece from taking this one away too soon.
    restartTimer(this, kWrongItemTag, 1, [this] { hideItemWrong(); });
    // The count runs across cells and is cleared by a right drop. Three misses in a row reveal the
    // cell of the third, even if the first two were on others.
    if (++wrongCount_ == kWrongDropsToReveal) {
        wrongCount_ = 0;
        board_->reveal(block);
        runAfter(this, 1, [] { playEffect("hint2.mp3"); });
    }
    onMiss();
}

void Sudoku_stage::hideItemWrong()
{
    // Emptying the pointer first means that a second call finds nothing to fade.
    if (Node* item = std::exchange(wrongItem_, nullptr)) fadeAway(item, 0.05f);
}

// --- The hint

void Sudoku_stage::startHintTimer()
{
    // Each call begins the ten seconds anew. Before start_game and after the last cell it has no
    // effect.
    if (isPlaying()) restartTimer(this, kHintTag, kIdleSeconds, [this] { showHint(); });
}

// It stays with one cell until that is filled.
void Sudoku_stage::showHint()
{
    if (!hintBlock_ || board_->isFilled(hintBlock_)) {
        std::vector<Sudoku_block*> blocks = board_->findHintBlocks();
        hintBlock_ = blocks.empty() ? nullptr : pick(blocks);
    }
    // With no cell to hint at, it waits another ten seconds and looks again.
    if (!hintBlock_) return startHintTimer();
    hintCube_->setPosition(getPlaceOf(hintBlock_));
    hintCube_->showOnce(getCubeAnimation("hint"));
    hintGlow_->setPosition(getTrayItem(hintBlock_->value)->getPosition());
    // The wait begins once the glow has ended, so hints repeat for as long as nothing is picked
    // up.
    hintGlow_->showOnce("glow", [this] { startHintTimer(); });
    playEffect("hint1.mp3");
}

void Sudoku_stage::hideHint()
{
    // Ends a hint that is waiting as well as one on show. Clearing the tracks leaves a skeleton in
    // its last pose, so it must be hidden too.
    stopActionByTag(kHintTag);
    for (StageSpine* hint : {hintCube_, hintGlow_}) {
        hint->skeletonNode->clearTracks();
        hint->skeletonNode->setVisible(false);
    }
}

} // namespace HalvoGameCommon::Sudoku
