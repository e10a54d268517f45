#include "games/grocery/common/shop_wall.h"

#include <cmath>

#include "games/grocery/common/resources.h"
#include "ui/place.h"

namespace Grocery
{

static constexpr float kTop = 1440, kLength = 2.5f * 2048;

bool ShopWall::init()
{
    for (float x = 0; x < kLength; x += tileWidth_) {
        place(this, createPicture("WG_wall.png"), {x, 0}, anchor::bottomLeft);
        Sprite* awning = place(this, createPicture("WG_bg_top_pattern.png"), {x, kTop}, anchor::topLeft, 1);
        tileWidth_ = awning->getContentSize().width;
    }
    return true;
}

void ShopWall::scroll(float distance, float seconds)
{
    auto startOver = [this] { setPositionX(std::fmod(getPositionX(), tileWidth_)); };
    runAction(act::sequence({act::moveBy(seconds, {-distance, 0}), act::call(startOver)}));
}

} // namespace Grocery
