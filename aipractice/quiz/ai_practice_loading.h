#pragma once

#include <functional>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"

namespace AIPracticeQuiz
{

// Covers the window while the server makes the first problems.
class AIPracticeLoading : public Node
{
public:
    bool init() override;
    void onEnterTransitionDidFinish() override;
    void hide(std::function<void()> hidden); // after its first round at the earliest

private:
    void hideAnimation();

    Skeleton *figure_ = nullptr, *dots_ = nullptr;
    bool firstCycleDone_ = false;
    std::function<void()> onHidden_;
};

} // namespace AIPracticeQuiz
