/*
 * Deals wooden pieces from a queue of motifs into a tray with three places. The tray starts empty:
 * its owner sets onTouched and onMoved, then calls fill(). After it takes a piece out with
 * removeWoodPiece, another fill() closes the gap and brings the next one.
 */
#include "games/patterns/number_puzzle/deck_base.h"

#include "games/patterns/number_puzzle/wooden_puzzle_depot.h"
#include "ui/place.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::woodenpuzzles
{

static constexpr size_t kCapacity = 3;

DeckBase* DeckBase::create(const BoardData& board, const std::vector<std::string>& motifs)
{
    return make<DeckBase>(board, motifs);
}

bool DeckBase::init(const BoardData& board, const std::vector<std::string>& motifs)
{
    board_ = board;
    queue_.assign(motifs.begin(), motifs.end());
    setContentSize({350, 1800});
    return true;
}

Vec2 DeckBase::getPlace(size_t index) const
{
    // From top to bottom: at a height of 1800 the places are at 1350, 900 and 450.
    return {getMiddle(this).x, getContentSize().height * float(kCapacity - index) / (kCapacity + 1)};
}

void DeckBase::pullPiecesToHomePosition()
{
    for (size_t i = 0; i < pieces_.size(); ++i) pieces_[i]->pullHome(getPlace(i));
}

void DeckBase::fill()
{
    constexpr float kUntilShown = 0.4f;
    size_t before = pieces_.size();
    for (; pieces_.size() < kCapacity && !queue_.empty(); queue_.pop_front()) {
        // The result of findPiece is used without a check, so every motif must be on the board.
        // WorksheetData::drawMotifs sees to that.
        auto* piece = WoodPiece::create(board_.skin, *board_.findPiece(queue_.front()));
        place(this, piece, getPlace(pieces_.size()))->setVisible(false);
        runAfter(piece, kUntilShown, [piece] { piece->setVisible(true); });
        makeDraggable(piece);
        pieces_.push_back(piece);
    }
    if (pieces_.size() > before) runAfter(this, kUntilShown, [] { WoodenPuzzleDepot::playSound("card_birth.mp3"); });
    // Needed even when the queue is empty, as the remaining pieces have to move up.
    pullPiecesToHomePosition();
}

void DeckBase::removeWoodPiece(WoodPiece* piece)
{
    // Off the list first, so that fill() sees a free place.
    std::erase(pieces_, piece);
    piece->letGo();
    piece->setVisible(false);
    piece->runAction(act::removeSelf()); // its touch is still being handled
}

void DeckBase::makeDraggable(WoodPiece* piece)
{
    constexpr float kFarFromHome = 150;
    piece->onPicking = [=, this] {
        reorderChild(piece, 0);
        piece->setLifted(true);
        onTouched(piece);
        return true;
    };
    piece->onMoved = [=, this] { onMoved(piece); };
    piece->onCancelled = [=, this] {
        piece->setLifted(false);
        pullPiecesToHomePosition();
    };
    piece->onDropped = [=] {
        // Measured before onCancelled sends the piece home.
        if (piece->getWayHome() >= kFarFromHome) WoodenPuzzleDepot::playSound("card_miss.mp3");
        piece->onCancelled();
    };
}

} // namespace HalvoGameCommon::woodenpuzzles
