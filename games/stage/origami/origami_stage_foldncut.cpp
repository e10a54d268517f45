/*
 * Leads from the intro through the folds to placing, cutting and opening the paper, each step
 * starting the next from its callback. foldsMade_ counts the folds done and is also the index of
 * the next one, so waitFoldDrag and showFoldAnimation take turns until it reaches the number of
 * folds. Then the tray comes in, the last filled slot starts the cutting, and the last cut opens
 * the paper and ends the stage.
 */
#include "games/stage/origami/origami_stage_foldncut.h"

#include "gamekit/right_answer.h"

namespace HalvoGameCommon::Origami
{

static constexpr Vec2 kUndoButton{936, 100};
static constexpr Size kHandleSize{200, 200};
static constexpr float kFoldDashWidth = 12;
static constexpr int kGuideTag = 428734;

bool Origami_stage_foldncut::init(const Problem& problem, Size size)
{
    PaperColor color = kPaperColors[randomInt(0, 2)];
    initStage(problem, size, problem.folding.getPiece(), color.line);
    undoButton_ = addButton("undo", kUndoButton, [this] {
        undoButton_->setButtonEnabled(false);
        sendItemsHome();
    });
    paper_ = place(this, make<OrigamiPaper>(problem.folding, color), kPaperMiddle);
    paper_->setVisible(false);
    dashLine_ = place(this, DrawNode::create(), kPaperMiddle);

    addChild(foldHandle_ = SegmentDrag::create(kHandleSize));
    // Grabbing stops the repeated demonstration and letting go starts it again, so the hand either
    // shows the way or follows the finger.
    foldHandle_->onGrabbed = [this] {
        stopActionByTag(kGuideTag);
        guideHand_->holdAt(foldHandle_->getPosition());
    };
    foldHandle_->onMoved = [this](Vec2 point) { guideHand_->setPosition(point); };
    foldHandle_->onReleased = [this] { showGuideHandAnimation(); };
    foldHandle_->onFinished = [this] { showFoldAnimation(); };
    return true;
}

// --- Folding

void Origami_stage_foldncut::start_game()
{
    runAfter(this, 0.8f, [this] { showIntro(); });
}

void Origami_stage_foldncut::showIntro()
{
    playEffect("sfx_origami_paper_appear.mp3");
    paper_->showAnimIntroPaper([this] {
        runAfter(this, 1, [this] {
            showDashLine(1);
            playEffect("sfx_origami_fold_line.mp3");
            runAfter(this, 0.3f, [this] { waitFoldDrag(); });
        });
    });
}

// Those of the first so many folds, as far as they lie on the paper that these leave.
void Origami_stage_foldncut::showDashLine(size_t folds)
{
    dashLine_->clear();
    for (size_t i = 0; i < folds; ++i) {
        const Fold& fold = problem_.folding.folds[i];
        // Only the last of these folds gets its full line; the earlier ones stop at the paper's
        // middle. With two folds, the first runs from its start to (0, 0) and the second from end
        // to end.
        drawDashes(dashLine_, {fold.from, i + 1 < folds ? Vec2() : fold.to}, kFoldDashWidth, Color::white);
    }
    dashLine_->setOpacity(0);
    dashLine_->runAction(act::fadeIn(0.3f));
}

void Origami_stage_foldncut::waitFoldDrag()
{
    const Fold& fold = problem_.folding.folds[foldsMade_];
    // Folds are measured from the paper's middle, but the handle is a child of the stage, so both
    // ends are shifted.
    foldHandle_->await(kPaperMiddle + fold.from, kPaperMiddle + fold.to);
    showGuideHandAnimation();
}

void Origami_stage_foldncut::showGuideHandAnimation()
{
    auto showHow = [this] {
        guideHand_->dragOnce(foldHandle_->getPosition(), foldHandle_->getEnd());
        playEffect("sfx_origami_guide_fold_line.mp3");
    };
    guideHand_->runAction(act::fadeOut(0.1f));
    // The 1.1 seconds let the fade-out of 0.1 end and leave the hand away for a second before it
    // shows the drag.
    replaceAction(this, kGuideTag,
                  act::repeatForever(
                      act::sequence({act::delay(1.1f), act::call(showHow), act::delay(GuideHand::kPressTime + 1)})));
}

void Origami_stage_foldncut::showFoldAnimation()
{
    guideHand_->runAction(act::fadeOut(0.1f));
    dashLine_->clear();
    playEffect("sfx_origami_fold_paper.mp3");
    // The count goes up before the animation, so the callback sees the new one. With two folds,
    // the first drag gives 1 and waits for another; the second gives 2 and brings the tray.
    paper_->foldTo(++foldsMade_, [this] {
        if (foldsMade_ < problem_.folding.folds.size()) {
            waitFoldDrag();
            return playEffect("sfx_origami_fold_line.mp3");
        }
        showDashLine(foldsMade_);
        runAfter(this, 0.8f, [this] { showItem(); });
    });
}

// --- Placing, cutting and opening

bool Origami_stage_foldncut::accepts(const Origami_slot* slot, const Origami_item* item) const
{
    // Places that want the same shape take each other's pieces. A piece that matches in neither
    // position nor shape is refused and flies home.
    return slot->place.position == item->piece.place.position || slot->place.shape == item->piece.place.shape;
}

void Origami_stage_foldncut::onPlaced(Origami_slot* slot)
{
    slot->placedItem->show(Origami_item::Look::cuttingLine);
    undoButton_->setButtonEnabled(true);
    if (!areSlotsFilled()) return;
    stopPlacing();
    std::vector<Origami_item*> placed;
    for (Origami_slot* filled : getSlots()) placed.push_back(filled->placedItem);
    processCutting(placed);
}

void Origami_stage_foldncut::onCutStarted()
{
    // The answer is kept as soon as no shape waits for its cut, which may be before the last cut
    // has ended.
    if (std::ranges::none_of(getItems(), &Origami_item::waitsForCut)) keepRightAnswer();
    // sendItemsHome returns shapes but does not mend the paper, so there is no undo once a cut has
    // begun.
    undoButton_->setButtonEnabled(false);
    for (Origami_item* item : getItems())
        if (!item->inSlot) item->runAction(act::fadeOut(0.1f));
}

void Origami_stage_foldncut::onCutFinished(Origami_item* item)
{
    for (Origami_slot* slot : getSlots())
        if (Vec2 middle = slot->place.rect.center(); slot->placedItem == item)
            paper_->cut(item->piece.getHoleAt(middle), middle);
    dashLine_->clear();
}

void Origami_stage_foldncut::onAllCut()
{
    constexpr float kTimeToLook = 1.5f;
    paper_->showCreases();
    // Going to zero folds opens the sheet with its holes, and the stage ends 1.5 seconds later.
    paper_->foldTo(0, [this] { runAfter(this, kTimeToLook, [this] { finish(); }); });
    playEffect("sfx_origami_open_paper.mp3");
}

} // namespace HalvoGameCommon::Origami
