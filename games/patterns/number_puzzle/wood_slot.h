#pragma once

#include "games/patterns/number_puzzle/wood_piece.h"

namespace HalvoGameCommon::woodenpuzzles
{

// A hollow in the board, with a piece of its own that shows once it is filled.
class WoodSlot : public Node
{
public:
    static WoodSlot* create(const std::string& skin, const PieceData& data) { return make<WoodSlot>(skin, data); }
    using Node::init;
    bool init(const std::string& skin, const PieceData& data);

    const std::string& getMotif() const { return own_->getMotif(); }
    bool isFilled() const { return own_->isVisible(); }
    bool isNear(const WoodPiece* piece) const;
    void fill();
    void pullPieceIllusion(Vec2 worldPoint); // its piece flies in from there

private:
    WoodPiece* own_ = nullptr;
};

} // namespace HalvoGameCommon::woodenpuzzles
