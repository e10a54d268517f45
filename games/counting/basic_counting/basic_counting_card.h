#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::BasicCounting
{

// An answer: a number, for beginners with as many dots.
class BasicCountingCard : public Node
{
public:
    static constexpr Size kSize{474, 394};
    bool init(int number, bool withDots);

    int getNum() const { return number_; }
    bool isTouchedIn(Vec2 worldPoint) const;
    void showFailedAnimation();
    void setCorrectSelect();
    void turnOver(float seconds);

private:
    void addDots();

    int number_ = 0;
    bool isShaking_ = false;
    Sprite *front_ = nullptr, *back_ = nullptr;
};

} // namespace HalvoGameCommon::BasicCounting
