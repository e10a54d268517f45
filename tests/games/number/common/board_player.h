#pragma once

#include "games/number/common/board_scene.h"
#include "tools/play/player.h"

namespace NumberGames
{

template <class Game>
struct BoardPlayer : PlayerOf<Game> {
    // Nothing covers the piece in front. Null while it is on its way home.
    BoardPiece* getFrontPiece() const
    {
        auto pieces = this->scene->getLoosePieces();
        return pieces.empty() || !pieces.back()->isMovable() ? nullptr : pieces.back();
    }

    void bring(BoardPiece* piece, Cell anchorCell)
    {
        Cell held = piece->getShape()[0] - getAnchorCell(piece->getShape());
        Vec2 grip = Vec2(float(held.column) + 0.5f, float(-held.row) + 0.5f) * BoardPiece::kCell;
        this->drag({piece, grip}, {piece->getParent(), this->scene->getCellCorner(anchorCell) + grip}, 0.15f);
    }
};

} // namespace NumberGames
