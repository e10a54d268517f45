#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::BasicCounting
{

inline constexpr Color kInk{4, 87, 145};

// A treat. It wiggles when touched and, as a hint, shows its place in the count.
class BasicCountingObject : public Node
{
public:
    bool init(int number, const std::string& picture);

    bool isTouchedIn(Vec2 worldPoint) const;
    void showSelectAction();
    void hop(float delay);
    void showNumber(bool shown);

private:
    Sprite *sprite_ = nullptr, *badge_ = nullptr;
};

} // namespace HalvoGameCommon::BasicCounting
