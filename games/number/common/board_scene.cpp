#include "games/number/common/board_scene.h"

#include <json/value.h>

#include "app/halvo_game_controller.h"
#include "foundation/vesk_util.h"
#include "games/number/common/sounds.h"
#include "ui/place.h"

namespace NumberGames
{

static constexpr Size kPuzzle{2560, 1800};
static constexpr Vec2 kMargin{34, 36};
static constexpr float kCell = BoardPiece::kCell, kGap = 6;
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
    piece->onPicking = [this, piece] {
        if (!piece->isMovable()) return false;
        playSound(kPickUpSound);
        piece->setPicked(true);
        resizeInHand(piece);
        puzzle_->reorderChild(piece, kLooseZ);
        return true;
    };
    return place(puzzle_, piece, {}, anchor::bottomLeft, kLooseZ);
}

void BoardScene::resizeInHand(BoardPiece* piece)
{
    constexpr float kWay = 150;
    Vec2 finger = piece->getPosition() + piece->getGrip() * piece->getScale();
    Rect onBoard(finger - piece->getGrip(), piece->getContentSize());
    float away = std::max(onBoard.minX() - boardBox_.maxX(), boardBox_.minX() - onBoard.maxX());
    float growth = std::max(piece->getHome().size.width / onBoard.size.width - 1, 0.f);
    piece->resizeInHand(1 + growth * std::clamp(away / kWay, 0.f, 1.f));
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

// --- The heap

// Beside the board, out to the edge of the screen.
Rect BoardScene::getHeapRoom() const
{
    float beyond = (getContentSize().width / puzzle_->getScale() - kPuzzle.width) / 2; // what a wide screen adds
    bool isLeft = boardBox_.minX() > kMargin.x;
    float from = isLeft ? -beyond : boardBox_.maxX();
    float to = isLeft ? boardBox_.minX() : kPuzzle.width + beyond;
    return {from + kMargin.x, kMargin.y, to - from - 2 * kMargin.x, kPuzzle.height - 2 * kMargin.y};
}

static float getOverlap(const Rect& a, const Rect& b)
{
    float width = std::min(a.maxX(), b.maxX()) - std::max(a.minX(), b.minX());
    float height = std::min(a.maxY(), b.maxY()) - std::max(a.minY(), b.minY());
    return std::max(width, 0.f) * std::max(height, 0.f);
}

// Starts of places side by side, each a little larger than a cell.
std::vector<float> BoardScene::Heap::getStarts(float from, float room, float length, float shift) const
{
    float cell = kCell * scale, step = room / std::floor(room / (cell + kGap));
    std::vector<float> starts;
    for (float start = shift * step; start + length <= room; start += step)
        starts.push_back(from + start + (tidy ? 0 : randomFloat(0, std::min(step - cell, room - start - length))));
    return starts;
}

// Where it hides least of the other pieces and of its own cells, or nothing at all. A piece that is wider than the room
// reaches over the board.
std::optional<Vec2> BoardScene::findSpot(const BoardPiece* piece, const Heap& heap, std::vector<Rect> taken) const
{
    Size size = piece->getContentSize() * heap.scale;
    Rect room = getHeapRoom();
    bool isTooWide = size.width > room.size.width;
    if (isTooWide && !heap.mayHide) return std::nullopt;
    if (isTooWide) {
        if (room.minX() > boardBox_.minX()) room.origin.x = room.maxX() - size.width;
        room.size.width = size.width;
        taken.emplace_back(getCellCorner(getAnchorCell(piece->getShape())), size);
    }

    std::optional<Vec2> best;
    float leastHidden = heap.mayHide ? std::numeric_limits<float>::max() : 1;
    for (float shift : {0.f, 0.5f}) { // between the others once all places are taken
        std::vector<Vec2> spots;
        for (float x : heap.getStarts(room.minX(), room.size.width, size.width, isTooWide ? 0 : shift))
            for (float y : heap.getStarts(room.minY(), room.size.height, size.height, shift)) spots.emplace_back(x, y);
        if (!heap.tidy) shuffle(spots);
        for (Vec2 spot : spots) {
            float hidden = 0;
            for (const Rect& box : taken) hidden += std::pow(getOverlap(box, {spot, size}), 2.f);
            if (hidden >= leastHidden) continue;
            leastHidden = hidden;
            best = spot;
        }
    }
    return best;
}

bool BoardScene::layOut(const std::vector<BoardPiece*>& pieces, const Heap& heap)
{
    std::vector<Rect> taken;
    for (BoardPiece* piece : pieces) {
        auto spot = findSpot(piece, heap, taken);
        if (!spot) return false;
        piece->lieAt(*spot, heap.scale);
        piece->leeway = heap.apart / 2;
        Size size = piece->getContentSize() * heap.scale;
        taken.emplace_back(spot->x, spot->y - heap.apart, size.width, size.height + 2 * heap.apart);
    }
    return true;
}

void BoardScene::heapUp()
{
    constexpr int kSmallest = 45, kLargest = 100, kLargestOnPhones = 200, kThin = 60; // percent
    std::vector<BoardPiece*> pieces = getLoosePieces();
    shuffle(pieces);
    std::ranges::stable_sort(pieces, std::greater(), [](const BoardPiece* piece) { return piece->getShape().size(); });
    int largest = HalvoGameController::getInstance()->isPhone() ? kLargestOnPhones : kLargest;
    for (int percent = largest; percent >= kSmallest; percent -= 5)
        for (bool tidy : {false, true})
            if (layOut(pieces, {.scale = float(percent) / 100, .apart = percent < kThin ? 50.f : 0.f, .tidy = tidy}))
                return;
    layOut(pieces, {.mayHide = true});
}

} // namespace NumberGames
