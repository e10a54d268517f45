#pragma once

#include <functional>
#include <string>

#include "ui/buttons/vesk_push_button.h"
#include "ui/text/vesk_label_v2.h"

// Underlined words to tap. The node is as large as its words, but a finger also finds them a
// little above and below.
class TextLink : public Node
{
public:
    static TextLink* create(const std::string& text, VeskLabelV2::Property style, std::function<void()> whenTapped);
    bool init(const std::string& text, VeskLabelV2::Property style, std::function<void()> whenTapped);

    // Makes a {marked} run of a longer text a link.
    static VeskPushButton* addToRun(VeskLabelV2* text, int run, std::function<void()> whenTapped);
};
