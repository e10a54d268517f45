#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon
{
class HalvoGameLabel;
}

namespace HalvoGameCommon::Counting
{

// Says over the finger how many have been counted.
class CountBubble : public Sprite
{
public:
    static CountBubble* create() { return make<CountBubble>(); }
    bool init() override;

    void show(int count, int groupSize, Vec2 place);

private:
    HalvoGameLabel* number_ = nullptr;
};

} // namespace HalvoGameCommon::Counting
