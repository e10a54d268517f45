#pragma once

#include "engine/engine.h"
#include "engine/widgets/widget.h"

class VeskGameInfoCC;
class VeskLabelV2;

// A game in its category's list, with the stages that the child has cleared.
class ThinkingGameListItemView : public Widget
{
public:
    static constexpr float kHeight = 450;

    using Widget::init;
    bool init(const VeskGameInfoCC* game, float width);
    void refresh();

private:
    const VeskGameInfoCC* game_ = nullptr;
    Node* progressGauge_ = nullptr;
    VeskLabelV2* progressLabel_ = nullptr;
};
