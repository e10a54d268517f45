#pragma once

#include <functional>
#include <string>

#include "engine/scene/events.h"
#include "engine/scene/node.h"
#include "engine/widgets/touched_item.h"

namespace engine
{

// A node that can be pressed. Its own pictures and title are internal children:
// they aren't in getChildren() and "remove all children" leaves them.
class Widget : public Node, public TouchedItem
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
    bool isSwallowingTouches() const { return swallow_; }
    // Set by code, it lasts until code clears it; a tap clears it too, before its events.
    void setHighlighted(bool highlighted);
    bool isHighlighted() const { return highlighted_; }

    // One of each; a new one replaces the old. A tap gives "ended" first, then the click.
    void setTouchEventListener(std::function<void(Widget*, TouchEvent)> listener) { onTouch_ = std::move(listener); }
    void setClickListener(std::function<void(Widget*)> listener) { onClick_ = std::move(listener); }
    Vec2 getTouchStartPosition() const { return touchStart_; }
    Vec2 getTouchMovePosition() const { return touchMove_; }
    Vec2 getTouchEndPosition() const { return touchEnd_; }

    // A widget that follows its picture takes the size of every picture it is
    // given. One that doesn't keeps its size, once it has one.
    virtual void setIgnoreContentAdaptWithSize(bool followPicture);
    void setContentSize(Size size) override;
    virtual Size getPictureSize() const { return getContentSize(); }
    virtual Node* getRenderer() const { return nullptr; } // the main picture

    virtual bool hitTest(Vec2 worldPoint) const;
    // What is smaller takes touches around it as well, in its own points. No size at first.
    void setLeastTouchSize(Size size) { leastTouchSize_ = size; }
    // Whether a finger at this point can mean a node: hidden ancestors, scroll views' edges and running lists count.
    static bool isWithinReach(const Node* node, Vec2 worldPoint);
    // A touch that began on an item below this widget, on its way up to the scroll
    // views around it. Called plainly, as Widget::interceptTouchEvent, it goes on up.
    virtual void interceptTouchEvent(TouchEvent event, TouchedItem* sender, Touch* touch);
    // The same for a sender that is no widget.
    static void interceptAbove(Node* node, TouchEvent event, TouchedItem* sender, Touch* touch);
    // Whether the widget's own touches go up too.
    void setPropagateTouchEvents(bool propagate) { propagate_ = propagate; }
    void giveUpTouch() override;
    bool hasGivenUpTouch() const { return gaveUp_; }

    std::vector<Node*> getDrawnChildren() const override;
    void removeChild(Node* child, bool cleanup = true) override;
    void reorderChild(Node* child, int z) override;
    void onEnter() override;
    void onEnterTransitionDidFinish() override;
    void onExitTransitionDidStart() override;
    void onExit() override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;
    void cleanup() override;

    Widget();

protected:
    ~Widget() override;

    // Children of the widget's own, drawn by z together with the ordinary ones.
    static constexpr int kPictureZ = -2, kTitleZ = -1;
    void addInternalChild(Node* child, int z, int tag = kNoTag);
    void removeInternalChild(Node* child) { removeChild(child); }
    Node* getInternalChildByTag(int tag) const;

    // The steps of a touch. A claimed one always ends in one of the last two,
    // unless the widget leaves the stage or its touch is switched off before.
    virtual bool onTouchBegan(Touch* touch);
    virtual void onTouchMoved(Touch* touch);
    virtual void onTouchEnded(Touch* touch);
    virtual void onTouchCancelled(Touch* touch);

    // The look of each state. Also run when code changes the state.
    virtual void onPressStateChangedToNormal() {}
    virtual void onPressStateChangedToPressed() {}
    virtual void onPressStateChangedToDisabled() {}

    // The widget's pictures: made by init(), and fitted to every new size.
    virtual void createPictures() {}
    virtual void fitPictures() {}
    virtual void onSizeChanged() { fitPictures(); }
    // Takes getPictureSize(), unless the widget keeps a size of its own.
    void updateContentSize();

    // Whether a touch at this point of the world can mean a child, which may be cut off there.
    virtual bool letsTouchThrough(Vec2 /*worldPoint*/) const { return true; }
    void sendTouchEvent(TouchEvent event);
    void sendClick();

private:
    static constexpr int kNoFinger = -1;

    void listen();
    bool press(Touch* touch);
    void finishTouch(TouchEvent event, Touch* touch);
    void letGo();
    void light(bool on);
    void showState();
    bool isInternal(const Node* child) const;

    bool touchEnabled_ = false, enabled_ = true, highlighted_ = false, swallow_ = true, propagate_ = true,
         followPicture_ = true, gaveUp_ = false, lastingHighlight_ = false;
    int finger_ = kNoFinger;
    Size leastTouchSize_;
    Vec2 touchStart_, touchMove_, touchEnd_;
    std::vector<Ref<Node>> internal_; // in draw order
    Ref<TouchListener> listener_;
    std::function<void(Widget*, TouchEvent)> onTouch_;
    std::function<void(Widget*)> onClick_;
};

} // namespace engine
