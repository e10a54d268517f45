#include "games/words/math_kicker/goalpost.h"

#include "games/words/math_kicker/resources.h"
#include "ui/place.h"

namespace WordKicker
{

static Sprite* createPiece(const std::string& name)
{
    constexpr Vec2 kFoot{627, -392};
    Sprite* piece = createPicture(name);
    piece->setAnchorPoint(anchor::bottom);
    piece->setPosition(kFoot);
    return piece;
}

Sprite* Goalpost::createFarSide()
{
    return createPiece("goalpost_b.png");
}

bool Goalpost::init()
{
    addChild(net_ = createPiece("goalpost_net_1.png"));
    addChild(createPiece("goalpost.png"));
    net_->runAction(animate("goalpost_net_", {"1", "2", "3"}));
    stopGoalAnimation();
    return true;
}

} // namespace WordKicker
