#pragma once

#include <functional>
#include <string>

#include "engine/scene/events.h"
#include "engine/scene/node.h"

namespace engine
{

enum class TouchEvent { began = 0, moved = 1, ended = 2, cancelled = 3 };

// A node that can be pressed. Its own pictures and title are internal children:
// they aren't in getChildren() and "remove all children" leaves them.
class Widget : public Node
{
public:
    static Widget* create();
    bool init() override;

    // Off: touches go on to what lies beneath; the look stays. Off at first for
    // bare widgets and image views, on for buttons, sliders and scroll views.
    void setTouchEnabled(bool enabled);
    bool isTouchEnabled() const { return touchEnabled_; }
    // Off: no touch, and the disabled look.
    virtual void setEnabled(bool enabled);
    bool isEnabled() const { return enabled_; }
    void setSwallowTouches(bool swallow);
    bool isSwallowingTouches() const;
    void setHighlighted(bool highlighted);
    bool isHighlighted() const { return highlighted_; }

    // One of each; a new one replaces the old. A tap gives "ended" first, then the click.
    void setTouchEventListener(std::function<void(Widget*, TouchEvent)> listener) { onTouch_ = std::move(listener); }
    void setClickListener(std::function<void(Widget*)> listener) { onClick_ = std::move(listener); }
    Vec2 getTouchStartPosition() const { return touchStart_; }
    Vec2 getTouchMovePosition() const { return touchMove_; }
    Vec2 getTouchEndPosition() const { return touchEnd_; }

    // Whether the size stays as given, or follows the picture.
    virtual void setIgnoreContentAdaptWithSize(bool followPicture);
    bool isIgnoringContentAdaptWithSize() const { return followPicture_; }
    void setContentSize(Size size) override;
    virtual Size getPictureSize() const { return getContentSize(); }

    void setActionTag(int tag) { actionTag_ = tag; }
    int getActionTag() const { return actionTag_; }

    virtual bool hitTest(Vec2 worldPoint) const;
    // Hands a child's touch on to the scroll view around it.
    virtual void interceptTouchEvent(TouchEvent event, Widget* sender, Touch* touch);
    void setPropagateTouchEvents(bool propagate) { propagate_ = propagate; }

    void onEnter() override;
    void onExit() override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;
    void cleanup() override;

    Widget();

protected:
    ~Widget() override;

    // Children of the widget's own, drawn by z together with the ordinary ones.
    void addInternalChild(Node* child, int z, int tag = kNoTag);
    void removeInternalChild(Node* child);
    Node* getInternalChildByTag(int tag) const;

    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);
    // The look of each state. Also run when code changes the state.
    virtual void onPressStateChangedToNormal() {}
    virtual void onPressStateChangedToPressed() {}
    virtual void onPressStateChangedToDisabled() {}
    virtual void onSizeChanged() {}
    void sendTouchEvent(TouchEvent event);
    void sendClick();

    bool followPicture_ = true;

private:
    bool touchEnabled_ = false, enabled_ = true, highlighted_ = false, propagate_ = true;
    int actionTag_ = 0;
    Vec2 touchStart_, touchMove_, touchEnd_;
    std::vector<Ref<Node>> internal_;
    Ref<TouchListener> listener_;
    std::function<void(Widget*, TouchEvent)> onTouch_;
    std::function<void(Widget*)> onClick_;
};

} // namespace engine
