#pragma once

#include <optional>
#include <vector>

#include "engine/widgets/layout.h"
#include "engine/widgets/scroll_motion.h"

namespace engine
{

class ScrollBar;

// A window onto a larger container that a finger moves. What is added to the view
// lies in the container.
class ScrollView : public Layout
{
public:
    enum class Direction { none, vertical, horizontal };
    // Scrolling: by a finger or by the view itself. Moved: by anything at all.
    enum class Event { scrolling, containerMoved, dragBegan, autoScrollEnded };

    static ScrollView* create();
    bool init() override;

    void setDirection(Direction direction) { direction_ = direction; }
    Direction getDirection() const { return direction_; }
    void setContentSize(Size size) override;
    // Never smaller than the view. Shows the top, or the left end.
    virtual void setInnerContainerSize(Size size);
    Size getInnerContainerSize() const { return container_->getContentSize(); }
    Layout* getInnerContainer() const { return container_; }
    Vec2 getInnerContainerPosition() const { return container_->getPosition(); }
    virtual void setInnerContainerPosition(Vec2 position); // as given, not clamped

    // 0: top or left, 100: bottom or right; jumps may go beyond.
    void jumpToPercent(float percent);
    void jumpToTop() { jumpToPercent(0); }
    void jumpToBottom() { jumpToPercent(100); }
    void scrollToPercent(float percent, float seconds, bool attenuated);
    bool scrollBy(Vec2 way); // to the end at most; false when no finger could scroll it that way
    void scrollToBottom(float seconds, bool attenuated) { scrollToPercent(100, seconds, attenuated); }
    virtual void stopAutoScroll();
    // Moving by itself: scrolled by code, coasting, or on its way back from beyond an end.
    bool isAutoScrolling() const { return motion_.has_value(); }

    void setBounceEnabled(bool enabled) { bounce_ = enabled; }
    void setScrollBarEnabled(bool enabled);
    void setScrollBarAutoHide(bool hides);
    void setEventListener(std::function<void(ScrollView*, Event)> listener) { onEvent_ = std::move(listener); }

    using Node::addChild;
    void addChild(Node* child, int z, int tag) override;
    void removeChild(Node* child, bool cleanup = true) override;
    void removeAllChildren(bool cleanup = true) override;
    void reorderChild(Node* child, int z) override;
    const std::vector<Ref<Node>>& getChildren() const override;

    // Counts every move of a finger once, however many items report it. An item is still tapped after a
    // small way along the direction, and after a longer one by a quick touch or where nearly all fits.
    void interceptTouchEvent(TouchEvent event, TouchedItem* sender, Touch* touch) override;
    void onEnter() override;
    void update(float seconds) override; // every frame

    ScrollView();

protected:
    ~ScrollView() override;

    bool letsTouchThrough(Vec2 worldPoint) const override;
    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;

    // The steps of a drag, for nested views that share one.
    virtual void handlePress(Touch* touch);
    virtual void handleMove(Touch* touch);
    virtual void handleRelease(Touch* touch);
    // Every move by a finger or by the view itself.
    virtual void moveContainer(Vec2 delta);
    virtual void startInertia(Vec2 velocity);

    // How far the finger moved since the last handled move, in the view's space.
    // False when that can't be told.
    bool getMove(const Touch* touch, Vec2& delta);
    // Moves the container with the finger, as far as the ends let it, and remembers the move.
    void drag(Vec2 delta);

    // The last moves, each with the time since the one before it or since the
    // press; cleared by every press.
    struct Move {
        Vec2 delta;
        float seconds;
    };
    static constexpr size_t kRememberedMoves = 5;
    std::vector<Move> moves_;
    double lastMoveTime_ = 0;

private:
    struct Finger {
        Ref<Touch> touch;
        bool taps;  // an item, so far
        bool drags; // the container
        double pressedAt;
        Vec2 containerWas; // then
        Vec2 followed;     // its last place that the drag took in
    };
    class Container;

    Finger* findFinger(const Touch* touch);
    void fingerDown(Touch* touch, bool onItem);
    bool stillTaps(const Finger& finger, float way) const; // after so long a way
    bool fingerMoved(Touch* touch);
    void fingerUp(Touch* touch);

    Vec2 alongDirection(Vec2 v) const;
    Vec2 clampToEnds(Vec2 position) const;
    Vec2 positionAt(float percent) const;
    float getWayToScroll() const; // from end to end
    void remember(Vec2 delta);
    Vec2 getReleaseVelocity() const;
    void returnFromBeyond();
    void containerMoved();
    void showBar();
    void send(Event event);

    Ref<Layout> container_;
    Ref<ScrollBar> scrollBar_;
    std::vector<Finger> fingers_;
    Vec2 slipped_; // the part of the present move in which it could have been a tap
    std::optional<ScrollMotion> motion_;
    // The container's, whatever moves it: where it was a frame ago, its way until then, and its speed.
    Vec2 placeBefore_;
    float wayBefore_ = 0, speed_ = 0;
    Size wantedSize_;
    double latestMoveBegan_ = 0;
    Direction direction_ = Direction::vertical;
    bool bounce_ = false, dragging_ = false, reporting_ = false;
    bool barEnabled_ = true, barHides_ = true;
    std::function<void(ScrollView*, Event)> onEvent_;
};

} // namespace engine
