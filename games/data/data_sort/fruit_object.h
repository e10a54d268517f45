#pragma once

#include "gamekit/dragging/draggable.h"

namespace HalvoGameCommon::DataSort
{

// A thing to sort. It lies on its shadow, and rises while it is held.
class FruitObject : public Draggable
{
public:
    static FruitObject* create(const std::string& picture, size_t kind) { return make<FruitObject>(picture, kind); }
    using Draggable::init;
    bool init(const std::string& picture, size_t kind);

    size_t getKind() const { return kind_; } // its column
    bool isPlaced() const { return placed_; }

    void lift();
    void lower();
    void settle(Vec2 home); // nearby
    void setHome(Vec2 home) { setPosition(home_ = home); }
    void goHome();
    void placeIn(Vec2 middle, Size cell); // for good

private:
    void lowerPicture();

    size_t kind_ = 0;
    bool placed_ = false;
    Vec2 home_;
    Sprite *sprite_ = nullptr, *shadow_ = nullptr;
};

} // namespace HalvoGameCommon::DataSort
