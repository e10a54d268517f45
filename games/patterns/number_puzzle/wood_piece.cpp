#include "games/patterns/number_puzzle/wood_piece.h"

#include "games/patterns/number_puzzle/wooden_puzzle_depot.h"
#include "ui/place.h"

namespace HalvoGameCommon::woodenpuzzles
{

enum ActionTag { pullTag = 101, scaleTag };

static void runInstead(Node* node, ActionTag tag, Action* action)
{
    node->stopActionByTag(tag);
    action->setTag(tag);
    node->runAction(action);
}

bool WoodPiece::init(const std::string& skin, const PieceData& data)
{
    constexpr Vec2 kShadow{0, -9};
    if (!Draggable::init()) return false;
    motif_ = data.motif;
    setCascadeOpacity(true);
    setAnchorPoint(anchor::middle);
    if (Sprite* face = WoodenPuzzleDepot::createSkinPicture(skin, data.face)) {
        setContentSize(face->getContentSize());
        place(this, face, getMiddle(this), anchor::middle, 1);
    }
    for (const auto& [name, offset] : {std::pair(data.shadow, kShadow), {data.depth, {}}})
        if (Sprite* picture = WoodenPuzzleDepot::createSkinPicture(skin, name))
            beneathFace_.push_back(place(this, picture, getMiddle(this) + offset));
    return true;
}

void WoodPiece::setFlat(bool flat)
{
    for (Node* picture : beneathFace_) picture->setVisible(!flat);
}

void WoodPiece::setLifted(bool lifted)
{
    if (lifted) stopActionByTag(pullTag);
    if (WoodenPuzzleDepot::isSecondVersion())
        runInstead(this, scaleTag, ease::sineOut(act::scaleTo(0.06f, lifted ? 1.1f : 1)));
}

void WoodPiece::pullHome(Vec2 home)
{
    home_ = home;
    if (!isHeld()) runInstead(this, pullTag, act::moveTo(0.2f, home));
}

} // namespace HalvoGameCommon::woodenpuzzles
