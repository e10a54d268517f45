#include "games/number/hundred_puzzle/zivevuz_avidir_scene.h"

#include "app/app_game.h"
#include "app/level_bank.h"
#include "engine/widgets/finger_size.h"
#include "games/number/common/sounds.h"
#include "games/number/hundred_puzzle/board_cutter.h"

namespace ZivevuzAvidir
{

using namespace NumberGames;

static constexpr int kEmptyBoardLevel = 9;
static constexpr float kReachWhileHeld = 20;

bool ZivevuzAvidirScene::init()
{
    return initBoard("ZivevuzAvidirScene", {.background = "ZivevuzAvidir/zivevuzavidir_bg.jpg",
                                            .picture = "ZivevuzAvidir/zivevuzavidir_board.png",
                                            .side = kSide,
                                            .firstCorner = {82, 120},
                                            .numbering = getNumber});
}

void ZivevuzAvidirScene::handleStart()
{
    std::vector<Shape> shapes = cutBoard(level_);
    if (!beginWithProblems(shapes.empty() ? 0 : 1)) return;
    responder()->onReady();

    uncut_ = makeRectangle({}, kSide, kSide);
    for (const Shape& shape : shapes) {
        BoardPiece* piece = addPiece(shape);
        piece->onMoved = [this, piece] {
            resizeInHand(piece);
            snapWithin(piece, kReachWhileHeld);
        };
        piece->onDropped = [this, piece] { drop(piece); };
        piece->onCancelled = [piece] { piece->glideHome(); };
        for (Cell cell : shape) std::erase(uncut_, cell);
    }
    heapUp();
    if (level_ != kEmptyBoardLevel) fillBoard();
}

void ZivevuzAvidirScene::fillBoard()
{
    for (Cell cell : uncut_) addFiller(cell);
}

void ZivevuzAvidirScene::drop(BoardPiece* piece)
{
    constexpr float kBesideCell = 32;
    piece->setPicked(false);
    if (snapWithin(piece, std::max(kSnapReach, getFingerPoints(kBesideCell) / puzzle_->getScale()))) return;

    Rect room({}, GameController::getInstance()->playAreaSize);
    bool isInside = room.contains(piece->convertToWorldSpace({})) &&
                    room.contains(piece->convertToWorldSpace(piece->getContentSize()));
    if (!isInside) sendHome(piece);
}

bool ZivevuzAvidirScene::snapWithin(BoardPiece* piece, float reach)
{
    Cell target = getAnchorCell(piece->getShape());
    if (piece->getPosition().distance(getCellCorner(target)) >= reach) return false;

    placePiece(piece, target);
    if (!getLoosePieces().empty()) {
        playSound(kRightSound);
        return true;
    }
    if (level_ == kEmptyBoardLevel) fillBoard();
    responder()->onSolve();
    completeSoon();
    return true;
}

static const AppGame<ZivevuzAvidirScene, LevelBank> hundredPuzzle("ZivevuzAvidir");

} // namespace ZivevuzAvidir
