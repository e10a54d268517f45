#pragma once

#include "engine/widgets/layout.h"

namespace engine
{

// A window onto a larger container that a finger moves. What is added to the view
// lies in the container.
class ScrollView : public Layout
{
public:
    enum class Direction { none, vertical, horizontal };
    enum class Event { scrolling, containerMoved, bounced, dragBegan, autoScrollEnded };

    static ScrollView* create();
    bool init() override;

    void setDirection(Direction direction) { direction_ = direction; }
    Direction getDirection() const { return direction_; }
    // Never smaller than the view. Shows the top, or the left end.
    virtual void setInnerContainerSize(Size size);
    Size getInnerContainerSize() const;
    Layout* getInnerContainer() const { return container_; }
    Vec2 getInnerContainerPosition() const;
    virtual void setInnerContainerPosition(Vec2 position); // as given, not clamped

    // 0: top or left, 100: bottom or right; jumps may go beyond.
    void jumpToPercent(float percent);
    void jumpToTop() { jumpToPercent(0); }
    void jumpToBottom() { jumpToPercent(100); }
    void scrollToPercent(float percent, float seconds, bool attenuated);
    void scrollToTop(float seconds, bool attenuated) { scrollToPercent(0, seconds, attenuated); }
    void scrollToBottom(float seconds, bool attenuated) { scrollToPercent(100, seconds, attenuated); }
    virtual void stopAutoScroll();
    bool isAutoScrolling() const { return autoScrolling_; }

    void setBounceEnabled(bool enabled) { bounce_ = enabled; }
    void setInertiaEnabled(bool enabled) { inertia_ = enabled; }
    void setScrollBarEnabled(bool enabled) { bar_ = enabled; }
    void setScrollBarAutoHide(bool hide) { barHides_ = hide; }
    void setScrollBarColor(Color color) { barColor_ = color; }
    void setEventListener(std::function<void(ScrollView*, Event)> listener) { onEvent_ = std::move(listener); }

    using Node::addChild;
    void addChild(Node* child, int z, int tag) override;
    void removeChild(Node* child, bool cleanup = true) override;
    void removeAllChildren(bool cleanup = true) override;
    const std::vector<Ref<Node>>& getChildren() const override;

    void interceptTouchEvent(TouchEvent event, Widget* sender, Touch* touch) override;
    void onEnter() override;
    void update(float seconds) override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;

    ScrollView();

protected:
    ~ScrollView() override;

    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;
    void onSizeChanged() override;

    // The steps of a drag, for nested views that share one.
    virtual void handlePress(Touch* touch);
    virtual void handleMove(Touch* touch);
    virtual void handleRelease(Touch* touch);
    virtual void moveContainer(Vec2 delta, bool canStartBounce);
    virtual void startInertia(Vec2 velocity);

    // The last moves, with the time between them; cleared by every press.
    struct Move {
        Vec2 delta;
        float seconds;
    };
    static constexpr size_t kRememberedMoves = 5;
    std::vector<Move> moves_;
    double lastMoveTime_ = 0;

private:
    struct Motion;
    std::unique_ptr<Motion> motion_;
    Layout* container_ = nullptr;
    Direction direction_ = Direction::vertical;
    bool bounce_ = false, inertia_ = true, bar_ = true, barHides_ = true, autoScrolling_ = false;
    Color barColor_{52, 65, 87};
    std::function<void(ScrollView*, Event)> onEvent_;
};

} // namespace engine
