#pragma once

#include "engine/engine.h"

namespace Grocery
{

// The wall with its awning above and the floor below. It has no end.
class ShopWall : public Node
{
public:
    static ShopWall* create() { return make<ShopWall>(); }
    bool init() override;

    void scroll(float distance, float seconds); // to the left

private:
    float tileWidth_ = 0;
};

} // namespace Grocery
