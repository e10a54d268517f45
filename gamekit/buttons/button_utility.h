#pragma once

#include <functional>

#include "engine/widgets/widget.h"

namespace HalvoGameCommon
{

// Makes a button of any widget, out of its touch listener:
//     picture->setTouchEventListener([this](Widget* sender, TouchEvent event) {
//         ButtonUtility::touchWidgetScale(sender, event, [this] { open(); }, 0.94f);
//     });
// A finger that leaves the widget doesn't click any more. The widget's tag is taken for that.
class ButtonUtility
{
public:
    using Callback = std::function<void()>;

    static void touchWidget(Widget* sender, TouchEvent event, Callback onClick, Callback onBegan, Callback onRelease);

    // Smaller while pressed
    static void touchWidgetScale(Widget* sender, TouchEvent event, Callback onClick, float pressedFactor,
                                 float baseScale = 1, Callback onBegan = {}, Callback onRelease = {});
    // Elsewhere while pressed
    static void touchWidgetMove(Widget* sender, TouchEvent event, Callback onClick, Vec2 offset, Vec2 rest,
                                Callback onBegan = {}, Callback onRelease = {});
    // Another node while pressed; either may be null
    static void touchWidgetChangeNode(Widget* sender, TouchEvent event, Callback onClick, Node* normal, Node* pressed,
                                      Callback onBegan = {}, Callback onRelease = {});
};

} // namespace HalvoGameCommon
