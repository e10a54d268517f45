#pragma once

#include "engine/engine.h"

namespace MissingNumber
{

// A beam from above, with the rest of the room in half shade. It is as large as the room and lies behind the eggs.
class Spotlight : public Node
{
public:
    static Spotlight* create(Size room, float floor) { return make<Spotlight>(room, floor); }
    bool init(Size room, float floor);

    void shineAt(float x);
    void fadeAway();

private:
    Node *beam_ = nullptr, *shade_ = nullptr;
    Sprite* mask_ = nullptr;
};

} // namespace MissingNumber
