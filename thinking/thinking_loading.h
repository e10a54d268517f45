#pragma once

#include <functional>

#include "engine/animation/skeleton.h"
#include "engine/engine.h"
#include "engine/widgets/widget.h"

// The interlude before a brain-power game. It fills the window, and no touch passes it.
class ThinkingLoading : public Widget
{
public:
    bool init() override;
    void show(std::function<void()> onLoadingFinished, bool withSound = true);

private:
    Skeleton* loadingSkeleton_ = nullptr;
};
