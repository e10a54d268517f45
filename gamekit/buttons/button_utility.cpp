#include "gamekit/buttons/button_utility.h"

#include "engine/engine.h"
#include "engine/widgets/finger_size.h"

namespace HalvoGameCommon
{

static void call(const std::function<void()>& callback)
{
    if (callback) callback();
}

static bool isPressedAt(const Widget* widget, Vec2 worldPoint)
{
    return widget->hitTest(worldPoint) || worldPoint.distance(widget->getTouchStartPosition()) <= getTapSlip();
}

void ButtonUtility::touchWidget(Widget* sender, TouchEvent event, Callback onClick, Callback onBegan,
                                Callback onRelease)
{
    enum { kIdle = 0, kPressed = 1 };
    Ref<Widget> keep(sender);
    if (event == TouchEvent::began) {
        sender->setTag(kPressed);
        call(onBegan);
        return;
    }
    bool pressed = sender->getTag() == kPressed;
    if (sender->getTag() == kIdle) return;
    if (event == TouchEvent::moved && pressed && isPressedAt(sender, sender->getTouchMovePosition())) return;
    sender->setTag(kIdle);
    call(onRelease);
    bool clicks = event == TouchEvent::ended && pressed && isPressedAt(sender, sender->getTouchEndPosition());
    if (clicks && Director::getInstance()->isLoopRunning()) call(onClick);
}

constexpr float kFeedback = 0.1f;

static void run(Node* node, Action* action)
{
    node->stopAllActions();
    node->runAction(action);
}

void ButtonUtility::touchWidgetScale(Widget* sender, TouchEvent event, Callback onClick, float pressedFactor,
                                     float baseScale, Callback onBegan, Callback onRelease)
{
    auto scale = [sender](float to, const Callback& also) {
        run(sender, act::scaleTo(kFeedback, to));
        call(also);
    };
    touchWidget(
        sender, event, std::move(onClick), [&] { scale(pressedFactor * baseScale, onBegan); },
        [&] { scale(baseScale, onRelease); });
}

void ButtonUtility::touchWidgetMove(Widget* sender, TouchEvent event, Callback onClick, Vec2 offset, Vec2 rest,
                                    Callback onBegan, Callback onRelease)
{
    auto move = [sender](Vec2 to, const Callback& also) {
        run(sender, act::moveTo(kFeedback, to));
        call(also);
    };
    touchWidget(
        sender, event, std::move(onClick), [&] { move(rest + offset, onBegan); }, [&] { move(rest, onRelease); });
}

void ButtonUtility::touchWidgetChangeNode(Widget* sender, TouchEvent event, Callback onClick, Node* normal,
                                          Node* pressed, Callback onBegan, Callback onRelease)
{
    auto show = [=](bool isPressed, const Callback& also) {
        if (normal) normal->setVisible(!isPressed);
        if (pressed) pressed->setVisible(isPressed);
        call(also);
    };
    touchWidget(
        sender, event, std::move(onClick), [&] { show(true, onBegan); }, [&] { show(false, onRelease); });
}

} // namespace HalvoGameCommon
