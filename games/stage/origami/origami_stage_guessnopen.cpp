/*
 * Has a folded paper cut first, then shrinks it to a preview and brings in an open sheet with the
 * tray. Each shape laid on the sheet is hidden and drawn into a stencil instead, which makes it
 * look like a hole. Undo clears the stencil and returns the shapes. Check does the same for a
 * wrong guess; for a right one it makes the real cuts in the open sheet and folds it.
 */
#include "games/stage/origami/origami_stage_guessnopen.h"

#include "gamekit/right_answer.h"

#include <algorithm>

namespace HalvoGameCommon::Origami
{

static constexpr Vec2 kOpenUndoButton{734, 100}, kCheckButton{1138, 100}, kPreviewCard{424, 1063},
    kPreviewBoard{476, 1112};
static constexpr float kDashWidth = 10, kTimeToLook = 0.8f;

// --- Building

static void drawCross(DrawNode* canvas, float from, Color color)
{
    // From -kHalf the arms cross the whole sheet; from 0 they run only right and up from the
    // middle, along the edges of one quarter.
    drawDashes(canvas, {{from, 0}, {kHalf, 0}}, kDashWidth, color);
    drawDashes(canvas, {{0, from}, {0, kHalf}}, kDashWidth, color);
}

bool Origami_stage_guessnopen::init(const Problem& problem, Size size)
{
    std::vector<PaperColor> colors(std::begin(kPaperColors), std::end(kPaperColors));
    // Shuffling a copy and using its first two entries gives the two papers different entries of
    // kPaperColors. The hatches share the open sheet's.
    shuffle(colors);
    initStage(problem, size, toPolygon(kPaper), colors[1].line);
    undoButton_ = addButton("undo", kOpenUndoButton, [this] { onButtonClickedUndo(); });
    checkButton_ = addButton("check", kCheckButton, [this] { onButtonClickedCheck(); });
    createProblem(colors[0]);
    createOption(colors[1]);
    return true;
}

void Origami_stage_guessnopen::createProblem(PaperColor color)
{
    previewBackground_ = addPicture(this, "preview_bg.png", kPreviewCard, anchor::bottomLeft, kPreviewZ);
    previewBackground_->setOpacity(0);
    problemBoard_ = addGroup(this, {}, kPaperMiddle, anchor::middle, kPreviewZ);

    boardDashLines_ = place(problemBoard_, DrawNode::create(), {}); // where the open paper would lie
    drawDashes(boardDashLines_, goRound(toPolygon(kPaper)), kDashWidth, color.back);
    drawCross(boardDashLines_, -kHalf, color.back);
    boardDashLines_->setOpacity(128);
    problemPaper_ = place(problemBoard_, make<OrigamiPaper>(problem_.folding, color), {});
    problemPaper_->setFoldsMade(2);
    foldDashLine_ = place(problemBoard_, DrawNode::create(), {});
    drawCross(foldDashLine_, 0, Color::white);
    foldDashLine_->setOpacity(0);

    for (const Piece& cut : problem_.cuts) {
        auto* item =
            place(this, make<Origami_item>(cut), kPaperMiddle + cut.place.rect.center(), anchor::middle, kPreviewZ);
        item->show(Origami_item::Look::cuttingLine);
        // These shapes are not among the base's items, so they cannot be dragged and reach the
        // cutting only through this list. As children of the stage, they do not move or shrink
        // with problemBoard_.
        problemItems_.push_back(item);
    }
}

void Origami_stage_guessnopen::createOption(PaperColor color)
{
    // This is the clipper's stencil. As the clipper is inverted, paper and dashes vanish wherever
    // something is drawn here, and clearing it makes the sheet whole again. Its coordinates start
    // at the paper's middle.
    optionHoles_ = DrawNode::create();
    auto* clipper = place(this, ClippingNode::create(optionHoles_), kPaperMiddle);
    clipper->setInverted(true);
    optionPaper_ = place(clipper, make<OrigamiPaper>(problem_.folding, color), {});
    optionPaper_->setVisible(false);
    optionDashLine_ = place(clipper, DrawNode::create(), {});
    drawCross(optionDashLine_, -kHalf, Color::white);
    optionDashLine_->setOpacity(0);
}

// --- Cutting

void Origami_stage_guessnopen::start_game()
{
    runAfter(this, 1, [this] { processCutting(problemItems_); });
}

void Origami_stage_guessnopen::onCutFinished(Origami_item* item)
{
    problemPaper_->cut(item->piece.getHole(), item->piece.place.rect.center());
}

void Origami_stage_guessnopen::onAllCut()
{
    boardDashLines_->setVisible(false);
    foldDashLine_->runAction(act::fadeIn(0.1f));
    previewBackground_->runAction(act::fadeIn(0.3f));
    problemBoard_->runAction(act::spawn({act::moveTo(0.3f, kPreviewBoard), act::scaleTo(0.3f, 0.5f)}));
    playEffect("sfx_origami_guessnopen_problem.mp3");
    runAfter(this, 0.3f, [this] { showOptionPaper(); });
}

void Origami_stage_guessnopen::showOptionPaper()
{
    optionPaper_->showAnimIntroPaper([this] {
        optionDashLine_->runAction(act::fadeIn(0.3f));
        runAfter(this, 0.8f, [this] { showItem(); });
    });
}

// --- Guessing

void Origami_stage_guessnopen::onPlaced(Origami_slot* slot)
{
    Vec2 middle = slot->place.rect.center();
    slot->placedItem->show(Origami_item::Look::none);
    drawFilled(optionHoles_, slot->placedItem->piece.getHoleAt(middle), middle, Color::white);
    // One shape is enough to allow a check, so slots may still be empty when it comes.
    enableButtons(true);
}

void Origami_stage_guessnopen::enableButtons(bool enabled)
{
    undoButton_->setButtonEnabled(enabled);
    checkButton_->setButtonEnabled(enabled);
}

void Origami_stage_guessnopen::onButtonClickedUndo()
{
    enableButtons(false);
    // The holes are separate drawings from the shapes, so they must go when the shapes do.
    optionHoles_->clear();
    sendItemsHome();
}

// A right guess is folded up, and is the same as the paper that was cut.
void Origami_stage_guessnopen::onButtonClickedCheck()
{
    playEffect("sfx_origami_submit.mp3");
    // Shapes are compared by name, so equal ones may change places. An empty slot counts as wrong,
    // and a single wrong slot sends every placed shape home, the right ones too.
    auto isRight = [](Origami_slot* slot) {
        return slot->placedItem && slot->placedItem->piece.place.shape == slot->place.shape;
    };
    if (!std::ranges::all_of(getSlots(), isRight)) return onButtonClickedUndo();

    keepRightAnswer();
    enableButtons(false);
    stopPlacing();
    optionDashLine_->setVisible(false);
    // The stencil would stay where it is while the paper folds, so its holes are cleared and the
    // problem's cuts are made in the paper itself, before folding.
    optionHoles_->clear();
    for (const Piece& cut : problem_.cuts) optionPaper_->cut(cut.getHole(), cut.place.rect.center());
    optionPaper_->foldTo(2, [this] { runAfter(this, kTimeToLook, [this] { finish(); }); });
    playEffect("sfx_origami_fold_paper.mp3");
}

} // namespace HalvoGameCommon::Origami
