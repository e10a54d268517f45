#pragma once

#include "tools/play/player.h"

namespace Grocery
{

// Plays either version.
template <class Scene>
struct Shopper : PlayerOf<Scene> {
    bool isReady() const override { return Player::isReady() && this->scene->isPlaying(); }

    bool buy(bool right)
    {
        const auto& goods = this->scene->getGoods();
        for (size_t i = 0; i < goods.size(); ++i) {
            if (goods[i]->isInCart || this->scene->isStillWanted(i) != right) continue;
            this->drag(goods[i], "#cart");
            this->wait(right ? 0.3f : 1.3f);
            return true;
        }
        return false;
    }

    void move() override { buy(true); }
    bool moveWrong() override { return buy(false); }
};

} // namespace Grocery
