#pragma once

#include "gamekit/dragging/draggable.h"

namespace Grocery
{

// Something on a shelf, with its shadow. Its position is its middle.
class Goods : public HalvoGameCommon::Draggable
{
public:
    static Goods* create(const std::string& picture, const std::string& shadow);
    using Draggable::init;
    bool init(const std::string& picture, const std::string& shadow);

    bool isInCart = false;

    // `slide`: how far its shelf has still to travel to the left.
    void standOn(Vec2 spot, float slide);
    float getScaleOnShelf() const { return scaleOnShelf_; }
    float getWayFromHome() const { return getPosition().distance(home_); }
    void lift();
    void goHome(float seconds, std::function<void()> done = {});

private:
    Sprite* shadow_ = nullptr;
    Vec2 home_;
    float scaleOnShelf_ = 1;
};

} // namespace Grocery
