#include "games/number/common/board_scene.h"

#include <json/value.h>

#include "foundation/vesk_util.h"
#include "games/number/common/sounds.h"
#include "ui/place.h"

namespace NumberGames
{

static constexpr Size kPuzzle{2560, 1800};
static constexpr Vec2 kMargin{34, 36};
static constexpr float kCell = BoardPiece::kCell;
static constexpr int kPlacedZ = 1, kLooseZ = 5;
static constexpr Color kFiller{148, 89, 27};
static constexpr Color kColors[] = {{230, 94, 76},  {230, 134, 55}, {255, 192, 57},  {130, 179, 16}, {79, 178, 240},
                                    {58, 103, 222}, {106, 73, 237}, {255, 120, 166}, {20, 163, 46},  {24, 151, 171}};

bool BoardScene::initBoard(const std::string& screen, const Board& board)
{
    if (!initScreen(screen)) return false;
    board_ = board;
    Size size = getContentSize();
    place(this, VeskUtil::createSpriteFill(board.background, size), getMiddle(this));

    puzzle_ = place(this, Node::create(), getMiddle(this));
    puzzle_->setContentSize(kPuzzle);
    puzzle_->setScale(std::min(size.width / kPuzzle.width, size.height / kPuzzle.height));

    auto* picture = place(puzzle_, Sprite::create(board.picture), kMargin, anchor::bottomLeft);
    if (GameController::getInstance()->leftHanded)
        picture->setPositionX(kPuzzle.width - picture->getContentSize().width - kMargin.x);
    boardBox_ = picture->getBoundingBox();
    return true;
}

void BoardScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = parameters["level"].asInt();
}

Vec2 BoardScene::getCellCorner(Cell cell) const
{
    return boardBox_.origin + board_.firstCorner + Vec2(float(cell.column), float(board_.side - 1 - cell.row)) * kCell;
}

std::vector<BoardPiece*> BoardScene::getLoosePieces() const
{
    std::vector<BoardPiece*> pieces;
    for (const auto& child : puzzle_->getChildren()) {
        auto* piece = dynamic_cast<BoardPiece*>(child.get());
        if (piece && piece->isVisible() && !piece->isPlaced()) pieces.push_back(piece);
    }
    return pieces;
}

// --- Pieces

BoardPiece* BoardScene::addPiece(const Shape& shape)
{
    auto* piece = BoardPiece::create(shape, board_.numbering, takeColor());
    piece->home = scatter(piece->getContentSize());
    piece->onPicking = [this, piece] {
        if (!piece->isMovable()) return false;
        playSound(kPickUpSound);
        piece->setPicked(true);
        puzzle_->reorderChild(piece, kLooseZ);
        return true;
    };
    return place(puzzle_, piece, piece->home, anchor::bottomLeft, kLooseZ);
}

BoardPiece* BoardScene::addFiller(Cell cell)
{
    auto* filler = BoardPiece::create({cell}, board_.numbering, kFiller);
    filler->snapTo(getCellCorner(cell));
    puzzle_->addChild(filler, kPlacedZ);
    return filler;
}

void BoardScene::placePiece(BoardPiece* piece, Cell anchorCell)
{
    piece->snapTo(getCellCorner(anchorCell));
    puzzle_->reorderChild(piece, kPlacedZ);
}

void BoardScene::sendHome(BoardPiece* piece)
{
    playSound("Sounds/se_multiplication_released_03.mp3");
    piece->glideHome();
}

void BoardScene::completeSoon()
{
    runAfter(this, 1.5f, [] { responder()->onGameComplete(); });
}

Color BoardScene::takeColor()
{
    if (colors_.empty()) {
        colors_.assign(std::begin(kColors), std::end(kColors));
        shuffle(colors_);
    }
    Color color = colors_.back();
    colors_.pop_back();
    return color;
}

// A piece that is too wide for the room beside the board reaches over the board, never off the screen.
Vec2 BoardScene::scatter(Size piece) const
{
    bool onTheLeft = boardBox_.minX() > kMargin.x;
    float from = onTheLeft ? kMargin.x : boardBox_.maxX() + kMargin.x;
    float to = (onTheLeft ? boardBox_.minX() : kPuzzle.width) - kCell - piece.width;
    if (to < from && onTheLeft) to = from + 2 * kCell;
    if (to < from) from = to - 2 * kCell;
    return {randomFloat(from, to) + board_.heapMargin.x,
            randomFloat(board_.heapMargin.y, kPuzzle.height - piece.height)};
}

} // namespace NumberGames
