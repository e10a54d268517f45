#include "games/stage/tangram/tangram_stage.h"

#include "engine/widgets/finger_size.h"
#include "games/stage/tangram/target_panel.h"

namespace HalvoGameCommon::Tangram
{

static constexpr float kNarrowBelow = 2450, kHintDelay = 5;
static constexpr int kMissesForTheGuide = 3;
enum { kPieceZ = 1, kHandZ };
enum { kHintTag = 1 };

// A piece may lie so far beside its place, and one that was moved no farther has only been touched.
static float getReach()
{
    return getFingerPoints(100, 150);
}

static Tangram_piece* getPiece(const sItemDrag_item* item)
{
    return static_cast<Tangram_piece*>(item->itemNode.get());
}

static Tangram_slot* getSlot(const sItemDrag_slot* slot)
{
    return static_cast<Tangram_slot*>(slot->slotNode.get());
}

bool Tangram_stage::init(const Problem& problem, bool isFirstProblem, Size size, float visibleWidth)
{
    pieceCount_ = problem.pieceCount;
    isFirstProblem_ = isFirstProblem;
    visibleWidth_ = visibleWidth;
    setContentSize(size);
    board_ = place(this, make<Tangram_board>(problem, size), {}, anchor::bottomLeft);
    board_->setOpacity(0);
    for (int type = 1; type <= kPieces; ++type) {
        auto* piece = pieces_.emplace_back(make<Tangram_piece>(type, visibleWidth < kNarrowBelow));
        place(this, piece, getPieceType(type).start, anchor::middle, kPieceZ)->setOpacity(0);
    }
    guideHand_ = GuideHand::create();
    addChild(guideHand_, kHandZ);
    processItemDragControl();
    return true;
}

void Tangram_stage::processItemDragControl()
{
    using Item = sItemDrag_item;
    using Slot = sItemDrag_slot;
    dragControl_ = ItemDragControl::create();
    dragControl_->setDragEnabled(false);
    addChild(dragControl_);
    dragControl_->checkDragStart = [](Item* item, Vec2 point) {
        return getPiece(item)->isSolid(item->itemNode->convertToWorldSpace(point));
    };
    dragControl_->onDragBegan = [this](Item* item) {
        selectNewPiece(getPiece(item));
        getPiece(item)->setMove();
        stopHintTimer();
        playEffect("piece_click.mp3");
    };
    dragControl_->checkDrop = [this](Item* item, Slot* slot) {
        Vec2 dropped = convertToWorldSpace(item->itemNode->getPosition());
        return fits(getSlot(slot), getPiece(item)) &&
               dropped.distance(convertToWorldSpace(slot->slotNode->getPosition())) <= getReach();
    };
    dragControl_->onSuccess = [this](Item* item, Slot* slot) { acceptDrop(getPiece(item), getSlot(slot)); };
    dragControl_->onSuccessEnded = [this](Item*, Slot*) {
        if (!selected_) selectNewPiece(findFreePiece());
    };
    dragControl_->onReturnBegan = [this](Item* item, Slot* slot, float distance) {
        refuseDrop(getPiece(item), slot, distance);
    };
    dragControl_->onReturnEnded = [this](Item* item, Slot*, float distance) {
        Tangram_piece* piece = getPiece(item);
        if (distance > getReach()) piece->showOnce("_fail", [this, piece] { piece->setSelect(piece == selected_); });
    };
}

// --- The pieces come, then the board, and some go to their places

void Tangram_stage::start_game()
{
    auto goOn = [this] { runAfter(this, 0.2f, [this] { showBoard(); }); };
    if (isFirstProblem_) {
        auto* opening = place(this, StageSpine::create("7piece.json", kAtlas), {getMiddle(this).x, 0});
        opening->skeletonNode->setSkin("sel_off");
        opening->showOnce("start_appear", [this, goOn] {
            for (Tangram_piece* piece : pieces_) piece->setOpacity(255);
            goOn();
        });
        return playEffect("pieces_enter.mp3");
    }
    for (Tangram_piece* piece : pieces_) {
        piece->setOpacity(255);
        piece->showOnce("_start", [piece, goOn] {
            if (piece->getType() == 1) goOn();
            piece->setSelect(false);
        });
    }
}

void Tangram_stage::showBoard()
{
    board_->runAction(act::fadeIn(0.1f));
    playEffect("board_display.mp3");
    if (pieceCount_ == kPieces) return beginPlay();

    playEffect("piece_pin_auto.mp3");
    std::vector types{1, 2, 3, 4, 5, 6, 7};
    shuffle(types);
    types.resize(size_t(kPieces - pieceCount_));
    placeAutomatically(types);
}

void Tangram_stage::placeAutomatically(std::vector<int> types)
{
    if (types.empty()) return runAfter(this, 0.5f, [this] { beginPlay(); });
    Tangram_piece* piece = pieces_[size_t(types.back() - 1)];
    Tangram_slot* slot = board_->getSlot(types.back());
    types.pop_back();
    reorderChild(piece, kPieceZ);
    piece->changePieceDeg(slot->getTarget().degree, 0.1f, [=, this] {
        piece->placed = slot->filled = true;
        piece->runAction(act::moveTo(0.2f, slot->getPosition()));
        placeAutomatically(types);
    });
}

void Tangram_stage::beginPlay()
{
    for (Tangram_piece* piece : pieces_) {
        if (piece->placed) continue;
        dragControl_->addSlot(board_->getSlot(piece->getType()));
        dragControl_->addItem(piece);
        piece->onRotate = [this] {
            startHintTimer();
            playEffect("spin.mp3");
        };
    }
    selectNewPiece(findFreePiece());
    dragControl_->setDragEnabled(true);
    startHintTimer();
}

// --- Placing

bool Tangram_stage::fits(const Tangram_slot* slot, const Tangram_piece* piece)
{
    return checkCanPlace(slot->getType(), slot->getTarget().degree, piece->getType(), piece->getDegree());
}

Tangram_piece* Tangram_stage::findFreePiece() const
{
    auto found = std::ranges::find(pieces_, false, &Tangram_piece::placed);
    return found == pieces_.end() ? nullptr : *found;
}

Tangram_slot* Tangram_stage::findFreeSlot(const Tangram_piece* piece) const
{
    for (int type : {piece->getType(), getPieceType(piece->getType()).twin})
        if (!board_->getSlot(type)->filled) return board_->getSlot(type);
    return nullptr;
}

void Tangram_stage::selectNewPiece(Tangram_piece* chosen)
{
    selected_ = chosen;
    if (chosen) reorderChild(chosen, kPieceZ);
    for (Tangram_piece* piece : pieces_)
        if (!piece->placed) piece->setSelect(piece == chosen);
}

void Tangram_stage::acceptDrop(Tangram_piece* piece, Tangram_slot* slot)
{
    piece->placed = slot->filled = true;
    piece->setSelect(false);
    selected_ = nullptr;
    playEffect("piece_pin.mp3");
    if (findFreePiece()) return startHintTimer();
    runAfter(this, 0.2f, [this] {
        onSolve();
        runAfter(this, 1.5f, onNext);
    });
}

void Tangram_stage::refuseDrop(Tangram_piece* piece, bool overSlot, float distance)
{
    startHintTimer();
    if (distance <= getReach()) return piece->setSelect(piece == selected_);
    piece->setFailPre();
    playEffect("wrong.mp3");
    if (!overSlot) return;
    onMiss();
    if (++missCount_ == kMissesForTheGuide) board_->showHint();
}

void Tangram_stage::show_stage_ending(std::function<void()> then)
{
    stopHintTimer();
    board_->runAction(act::fadeOut(0.1f));
    for (Tangram_piece* piece : pieces_) piece->runAction(act::fadeOut(0.1f));
    runAfter(this, 0.2f, std::move(then));
}

// --- Hints

void Tangram_stage::startHintTimer()
{
    guideHand_->hide();
    repeatEvery(this, kHintTag, kHintDelay, [this] { showHint(); });
}

void Tangram_stage::stopHintTimer()
{
    stopActionByTag(kHintTag);
    guideHand_->hide();
}

void Tangram_stage::showHint()
{
    Tangram_slot* slot = selected_ ? findFreeSlot(selected_) : nullptr;
    if (!slot) return;
    if (fits(slot, selected_))
        guideHand_->dragAlong({selected_->getPosition(), slot->getPosition()});
    else
        guideHand_->tapAt(convertToNodeSpace(selected_->getButtonWorldPosition()));
    playEffect("guide.mp3");
}

// --- For developers

void Tangram_stage::debugShowDebug()
{
    if (debugMode_) {
        for (Tangram_piece* piece : pieces_) piece->setVisible(!piece->isVisible());
        return;
    }
    if (!isPlaying()) return;
    debugMode_ = true;
    dragControl_->setDragEnabled(false);
    stopHintTimer();
    Vec2 left(getMiddle(this).x + visibleWidth_ / 2 - 800, 700);
    for (Tangram_piece* piece : pieces_) {
        addTargetControls(this, left, board_->getSlot(piece->getType()), piece);
        left.y -= 80;
    }
}

} // namespace HalvoGameCommon::Tangram
