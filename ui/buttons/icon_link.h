#pragma once

#include <functional>
#include <string>

#include "ui/buttons/vesk_push_button.h"
#include "ui/text/vesk_label_v2.h"

// Words to tap with a small icon before them; its position is the middle of its left edge.
// A finger finds it up to half of kHeight above and below.
class IconLink : public VeskPushButton
{
public:
    static constexpr float kHeight = 148;

    static IconLink* create(Node* icon, const std::string& text, const VeskLabelV2::Property& style,
                            std::function<void()> whenTapped);
    bool init(Node* icon, const std::string& text, const VeskLabelV2::Property& style,
              std::function<void()> whenTapped);
};
