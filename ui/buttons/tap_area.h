#pragma once

#include "engine/scene/events.h"
#include "engine/scene/node.h"
#include "engine/widgets/touched_item.h"

// A node that can be tapped. What the press looks like and what a tap does is for subclasses.
class TapArea : public Node, public TouchedItem
{
public:
    void onExit() override;
    void giveUpTouch() override;

protected:
    void listen(bool swallow = true);
    bool isPressed() const { return finger_ != kNoFinger; }

    virtual bool canPress() const { return true; }
    virtual void onPress() {}
    virtual void onRelease() {}              // at the end of every press
    virtual void onSlide(bool /*inside*/) {} // where the finger is now, when it may move as far as it likes
    virtual void onTap() = 0;

    // A finger that moves further than this along either axis, and than a tap slips, gives up. 0: none does.
    float reach_ = 0;
    bool yields_ = false; // to the list that lies below it and hears the same touches

private:
    static constexpr int kNoFinger = -1;

    bool contains(const Touch* touch) const;
    bool press(Touch* touch);
    void move(Touch* touch);
    void letGo(Touch* touch);
    void tellList(TouchEvent event, Touch* touch);

    int finger_ = kNoFinger; // the last one that pressed
};
