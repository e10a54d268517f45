#pragma once

#include <functional>
#include <vector>

#include "engine/scene/events.h"
#include "engine/scene/layer.h"

namespace engine
{

// What happened to a control, as bits that can be combined.
struct ControlEvent {
    enum Bit : unsigned {
        touchDown = 1,
        dragInside = 2,
        dragOutside = 4,
        dragEnter = 8,
        dragExit = 16,
        touchUpInside = 32,
        touchUpOutside = 64,
        touchCancel = 128,
    };
};

// Sends the events of its touches to any number of handlers. Subclasses decide
// what a touch means; every change of a flag lays the control out again.
class Control : public Layer
{
public:
    static Control* create();
    bool init() override; // as large as the window, unless it has a size already

    using Handler = std::function<void(Control*, unsigned event)>;
    void addHandler(Handler handler, unsigned events); // it gets one event at a time
    void sendEvents(unsigned events);

    virtual void setEnabled(bool enabled);
    bool isEnabled() const { return enabled_; }
    virtual void setHighlighted(bool highlighted);
    bool isHighlighted() const { return highlighted_; }
    virtual void setSelected(bool selected);
    bool isSelected() const { return selected_; }
    void setSwallowTouches(bool swallow) { listener_->setSwallowTouches(swallow); }

    bool isTouchInside(const Touch* touch) const;

    Control();

protected:
    ~Control() override;

    virtual bool onTouchBegan(Touch*) { return false; }
    virtual void onTouchMoved(Touch*) {}
    virtual void onTouchEnded(Touch*) {}
    virtual void onTouchCancelled(Touch*) {}
    virtual void needsLayout() {}

private:
    struct Entry {
        Handler handler;
        unsigned events;
    };
    std::vector<std::shared_ptr<Entry>> handlers_;
    Ref<TouchListener> listener_;
    bool enabled_ = true, highlighted_ = false, selected_ = false;
};

} // namespace engine
