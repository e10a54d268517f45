#pragma once

#include <functional>

#include "engine/scene/events.h"
#include "engine/scene/layer.h"

// What all popups have in common: a panel over a dark view that keeps the touches from the
// rest of the stage. They come and go together.
class PopupPanel : public Node
{
public:
    bool slidesFromTop = false;          // and leaves upwards
    std::function<void()> shownCallback; // after sliding in

    virtual void dismiss(bool animated);
    void close() { dismiss(true); }
    void setAllowDismissByTouchingOutside(bool allow);
    void removeFromParent(bool cleanup = true) override; // the dark view too

protected:
    using Node::init;
    // Without a parent it is the running scene. `back` covers it `backScale` times.
    bool init(Node* parent, Node* back, float backScale = 1);

    void appear(bool animated, int z);
    void appearLater(bool animated, float delay);
    void leave(); // at once

    // Only touches that also begin outside count.
    void closeByTouch(std::function<bool(Vec2)> isOutside);
    void closeByTap(); // for what may lie over the button that opened it
    void stopClosingByTouch();

    Node* parentNode = nullptr;
    Ref<Node> backView;
    ColorLayer* dimLayer = nullptr;
    std::function<void()> dismissCallback; // once, when the panel leaves
    bool allowDismissByTouchingOutside = false, isShowing = false;

private:
    bool isOpening() const;
    Vec2 getWayOut() const;
    void slideIn();

    Vec2 place_;
    Ref<TouchListener> outsideTouchListener_;
};
