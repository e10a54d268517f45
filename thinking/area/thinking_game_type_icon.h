#pragma once

#include "engine/engine.h"
#include "engine/widgets/button.h"
#include "thinking/thinking_manager.h"

class VeskLabelV2;

// A category in the header: a tile with its character, or a flat bar once the header has shrunk.
class ThinkingGameTypeIcon : public Node
{
public:
    enum class IconSize { compact, full };

    using Node::init;
    bool init(ThinkingGameType type, Size size, std::function<void()> action);

    void setSelected(bool selected); // a selected one becomes compact
    void setIconSize(IconSize size);
    bool isCompact() const { return bar_->isVisible(); }

private:
    Button *tile_ = nullptr, *bar_ = nullptr;
    VeskLabelV2* barLabel_ = nullptr;
};
