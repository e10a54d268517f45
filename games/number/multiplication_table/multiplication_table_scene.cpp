#include "games/number/multiplication_table/multiplication_table_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "games/number/common/sounds.h"
#include "games/number/multiplication_table/aim_marks.h"
#include "ui/place.h"

namespace MultiplicationTable
{

using namespace NumberGames;

static constexpr Vec2 kHalfACell{BoardPiece::kCell / 2, BoardPiece::kCell / 2};
static constexpr int kMarksZ = 2, kProductZ = 3; // beneath the loose pieces

bool MultiplicationTableScene::init()
{
    if (!initBoard("MultiplicationTableScene", {.background = "MultiplicationTable/multiplicationtable_bg.jpg",
                                                .picture = "MultiplicationTable/multiplicationtable_board.png",
                                                .side = kSide,
                                                .firstCorner = {158, 77},
                                                .numbering = getProduct}))
        return false;
    marks_ = place(puzzle_, AimMarks::create(), getCellCorner({}) + kHalfACell, anchor::middle, kMarksZ);
    product_ = place(puzzle_, AimMarks::createLabel(""), {}, anchor::middle, kProductZ);
    product_->setName("product");
    return true;
}

void MultiplicationTableScene::handleStart()
{
    problems_ = cutTable(level_);
    if (!beginWithProblems(problems_.size())) return;

    if (!opensProblemByProblem(level_))
        for (const Problem& problem : problems_)
            for (const Shape& shape : problem) open_.open(shape);
    fillBoard();
    showProblem();
}

void MultiplicationTableScene::fillBoard()
{
    for (Cell cell : makeRectangle({}, kSide, kSide))
        if (!open_.isOpen(cell) && !fillers_.contains(cell)) fillers_[cell] = addFiller(cell);
}

void MultiplicationTableScene::showProblem()
{
    for (const Shape& shape : problems_[current_]) {
        if (opensProblemByProblem(level_)) {
            fillers_.extract(shape[0]).mapped()->removeFromParent();
            open_.open(shape);
        }
        BoardPiece* piece = addPiece(shape);
        piece->onMoved = [this, piece] { aim(piece); };
        piece->onDropped = [this, piece] { drop(piece); };
        piece->onCancelled = [this, piece] {
            marks_->hide();
            piece->glideHome();
        };
    }
    heapUp();
    responder()->onReady();
}

// --- A piece

std::optional<Cell> MultiplicationTableScene::findRoomUnder(const BoardPiece* piece) const
{
    std::optional<Cell> nearest;
    float reach = kSnapReach;
    for (Cell cell : makeRectangle({}, kSide, kSide)) {
        float distance = piece->getPosition().distance(getCellCorner(cell));
        if (distance >= kSnapReach) continue;
        if (open_.take(piece->getShape(), cell)) return cell; // between two cells the right one counts
        if (distance >= reach || !open_.haveRoom(piece->getShape(), cell)) continue;
        nearest = cell;
        reach = distance;
    }
    return nearest;
}

void MultiplicationTableScene::aim(BoardPiece* piece)
{
    resizeInHand(piece);
    marks_->hide();
    if (auto cell = findRoomUnder(piece)) marks_->show(moveShape(piece->getShape(), *cell), open_);
}

void MultiplicationTableScene::drop(BoardPiece* piece)
{
    marks_->hide();
    auto cell = findRoomUnder(piece);
    if (!cell) return sendHome(piece);
    if (!open_.take(piece->getShape(), *cell)) return fakeSnap(piece, *cell);

    open_.close(moveShape(piece->getShape(), *cell));
    placePiece(piece, *cell);
    onPlaced();
}

// It lies in the wrong place for a moment; then a single cell tells what belongs there.
void MultiplicationTableScene::fakeSnap(BoardPiece* piece, Cell cell)
{
    piece->setPicked(false);
    piece->setPosition(getCellCorner(cell));
    runAfter(piece, 0.3f, [piece] {
        responder()->onMiss();
        piece->glideHome();
    });
    if (piece->getShape().size() > 1) return;

    product_->stopAllActions();
    product_->setVisible(false);
    product_->setString(std::to_string(getProduct(cell)));
    product_->setPosition(getCellCorner(cell) + kHalfACell);
    product_->runAction(act::sequence({act::delay(0.3f), act::show(), act::delay(1), act::hide()}));
}

void MultiplicationTableScene::onPlaced()
{
    if (!getLoosePieces().empty()) return playSound(kRightSound);

    responder()->onSolve();
    if (++current_ < problems_.size()) {
        responder()->onNextProblem();
        return showProblem();
    }
    if (hasSingleCells(level_)) fillBoard();
    completeSoon();
}

static const AppGame<MultiplicationTableScene, LevelBank> multiplicationTable("MultiplicationTable");

} // namespace MultiplicationTable
