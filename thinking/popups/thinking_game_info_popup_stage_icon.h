#pragma once

#include "engine/engine.h"
#include "engine/widgets/widget.h"

// A numbered stage: played before, the current one, or locked.
class ThinkingGameInfoPopupStageIcon : public Widget
{
public:
    static constexpr Size kSize{136, 136};

    using Widget::init;
    bool init(int number);
    void setCurrentStage(int current);

private:
    int number_ = 0;
};
