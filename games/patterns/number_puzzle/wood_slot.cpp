#include "games/patterns/number_puzzle/wood_slot.h"

#include "games/patterns/number_puzzle/wooden_puzzle_depot.h"
#include "ui/place.h"

namespace HalvoGameCommon::woodenpuzzles
{

bool WoodSlot::init(const std::string& skin, const PieceData& data)
{
    setCascadeOpacity(true);
    own_ = WoodPiece::create(skin, data);
    setContentSize(own_->getContentSize());
    if (Sprite* hollow = WoodenPuzzleDepot::createSkinPicture(skin, data.slot)) place(this, hollow, getMiddle(this));
    place(this, own_, getMiddle(this))->setVisible(false);
    return true;
}

bool WoodSlot::isNear(const WoodPiece* piece) const
{
    Size reach = getContentSize() * 0.6f;
    Vec2 way = piece->convertToWorldSpace({}) - convertToWorldSpace({});
    return std::abs(way.x) < reach.width && std::abs(way.y) < reach.height;
}

void WoodSlot::fill()
{
    own_->setFlat(true);
    own_->setVisible(true);
}

void WoodSlot::pullPieceIllusion(Vec2 worldPoint)
{
    own_->setPosition(convertToNodeSpace(worldPoint));
    own_->setFlat(false);
    own_->setVisible(true);
    auto land = [this] {
        fill();
        WoodenPuzzleDepot::playCardHit();
    };
    own_->runAction(act::sequence({act::moveTo(0.2f, getMiddle(this)), act::call(land)}));
}

} // namespace HalvoGameCommon::woodenpuzzles
