#pragma once

#include "gamekit/dragging/draggable.h"
#include "games/patterns/number_puzzle/level_data.h"

namespace HalvoGameCommon::woodenpuzzles
{

// A wooden piece: its face, its side and its shadow.
class WoodPiece : public Draggable
{
public:
    static WoodPiece* create(const std::string& skin, const PieceData& data) { return make<WoodPiece>(skin, data); }
    using Draggable::init;
    bool init(const std::string& skin, const PieceData& data);

    const std::string& getMotif() const { return motif_; }
    void setFlat(bool flat); // in its slot only the face shows
    void setLifted(bool lifted);
    void pullHome(Vec2 home); // unless it is held
    float getWayHome() const { return getPosition().distance(home_); }

private:
    std::string motif_;
    std::vector<Node*> beneathFace_;
    Vec2 home_;
};

} // namespace HalvoGameCommon::woodenpuzzles
