/*
 * Sets a written subtraction beside a clipped area of borrowing tiles, and keeps the number pad
 * back until the tiles are worked. setProblem builds the sheet and the tiles together, and
 * showProblemAnimation starts the tiles with a callback that asks for the result box. The right
 * answer shows the sheet solved and ends the problem 0.8 seconds later.
 */
#include "games/columns/stacked_subtraction1/stacked_subtraction1_scene.h"

#include "app/halvo_game_controller.h"
#include "gamekit/kit_game.h"
#include "games/columns/common/column_effects.h"

namespace HalvoGameCommon::StackedOperation
{

static const KitGame<StackedSubtraction1Scene> stackedSubtraction1("StackedSubtraction1");

static constexpr Size kHalf{1024, 1536};
static constexpr Vec2 kSheetCorner{874, 246}; // its bottom right one
static constexpr Vec2 kTiles{484, 516};       // in the right half

bool StackedSubtraction1Scene::init()
{
    if (!initWithBackground("bg_minus2.png")) return false;
    // Clips its children to the right half, x 1024 to 2048, so a moving tile is not drawn over the
    // sheet.
    tileArea_ = ClippingRectangleNode::create({{}, kHalf});
    tileArea_->setPositionX(kHalf.width);
    holder_->addChild(tileArea_);
    return true;
}

void StackedSubtraction1Scene::setProblem()
{
    setSheet(ColumnSheet::create(getProblem(),
                                 {.sign = "minus", .firstColor = BoxColor::green, .secondColor = BoxColor::pink}));
    sheet_->setAnchorPoint({1, 0});
    sheet_->setPosition(kSheetCorner);
    sheet_->addResultBox(getProblem().result, 0);

    // tiles_ still points at the last problem's tiles here, so it has to be set again right after
    // they are removed.
    tileArea_->removeAllChildren();
    tiles_ = BorrowingTiles::create(getProblem());
    tiles_->setPosition(kTiles);
    tileArea_->addChild(tiles_);
}

void StackedSubtraction1Scene::showProblemAnimation()
{
    sheet_->appear();
    fadeInAfter(sheet_->result.front(), 0.3f);
    playEffect("se_subtraction1_start.mp3");
    tiles_->start([this] { askFor(sheet_->result.front()); });
}

// A phone's larger pad hangs down, or it would hide the tiles that tell the difference.
void StackedSubtraction1Scene::showNumberPad()
{
    openPad(getAskedBox()->getBoundingBox(), HalvoGameController::getInstance()->isPhone());
}

void StackedSubtraction1Scene::correctAnswerAnimation()
{
    sheet_->showSolved();
    playEffect("se_correct_number.mp3");
    runAfter(this, 0.8f, [this] { finish(); });
}

void StackedSubtraction1Scene::fadeOutProblem()
{
    ColumnScene::fadeOutProblem();
    tiles_->runAction(ease::sineOut(act::fadeOut(0.2f)));
}

} // namespace HalvoGameCommon::StackedOperation
