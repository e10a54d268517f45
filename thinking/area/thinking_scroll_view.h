#pragma once

#include "engine/engine.h"
#include "engine/widgets/scroll_view.h"

// One of two scroll views within each other. The first moves of a finger decide which of them follows it.
class ThinkingScrollView : public ScrollView
{
public:
    static ThinkingScrollView* create(Direction direction, Size size);

    void setChildScrollView(ThinkingScrollView* child); // links both ways
    void interceptTouchEvent(TouchEvent event, TouchedItem* sender, Touch* touch) override;

private:
    void handlePress(Touch* touch) override;
    void handleMove(Touch* touch) override;
    void handleRelease(Touch* touch) override;
    void startInertia(Vec2 velocity) override;
    bool ownsDrag(Vec2 move) const;

    ThinkingScrollView *parentView_ = nullptr, *childView_ = nullptr;
    bool active_ = false; // it owns the drag
    std::optional<int> tracked_;
};
