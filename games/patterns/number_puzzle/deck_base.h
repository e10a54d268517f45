#pragma once

#include <deque>
#include <functional>

#include "games/patterns/number_puzzle/wood_piece.h"

namespace HalvoGameCommon::woodenpuzzles
{

// The tray. It hands out a worksheet's pieces, three at a time, and takes back those that are let go.
class DeckBase : public Node
{
public:
    static DeckBase* create(const BoardData& board, const std::vector<std::string>& motifs);
    using Node::init;
    bool init(const BoardData& board, const std::vector<std::string>& motifs);

    void fill(); // closes up, too
    void removeWoodPiece(WoodPiece* piece);
    const std::vector<WoodPiece*>& getPieces() const { return pieces_; }

    std::function<void(WoodPiece*)> onTouched, onMoved;

private:
    Vec2 getPlace(size_t index) const;
    void pullPiecesToHomePosition();
    void makeDraggable(WoodPiece* piece);

    BoardData board_;
    std::deque<std::string> queue_;
    std::vector<WoodPiece*> pieces_;
};

} // namespace HalvoGameCommon::woodenpuzzles
