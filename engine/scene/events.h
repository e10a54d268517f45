#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

namespace engine
{

class Node;

// One finger. Points are world points.
class Touch : public Object
{
public:
    static Touch* create(int id, Vec2 location);

    int getId() const { return id_; } // 0 for the first finger on an empty screen
    Vec2 getLocation() const { return location_; }
    Vec2 getPreviousLocation() const { return previous_; }
    Vec2 getStartLocation() const { return start_; }
    Vec2 getDelta() const { return location_ - previous_; }
    void moveTo(Vec2 location);

private:
    int id_ = 0;
    Vec2 location_, previous_, start_;
};

enum class Key { none = 0, back = 6 };

class EventListener : public Object
{
public:
    void setEnabled(bool enabled) { enabled_ = enabled; }
    bool isEnabled() const { return enabled_; }

private:
    bool enabled_ = true;
};

// Asked about every touch on the screen, wherever its node lies: onTouchBegan
// tests that itself and returns whether it claims the touch. The other three
// come only for claimed touches.
class TouchListener : public EventListener
{
public:
    static TouchListener* create();

    std::function<bool(Touch*)> onTouchBegan;
    std::function<void(Touch*)> onTouchMoved, onTouchEnded, onTouchCancelled;

    // A claimed touch goes no further.
    void setSwallowTouches(bool swallow) { swallow_ = swallow; }
    bool isSwallowingTouches() const { return swallow_; }
    TouchListener* clone() const;

private:
    bool swallow_ = false;
};

// Every finger of a phase at once, of those that nobody swallowed.
class AllTouchesListener : public EventListener
{
public:
    static AllTouchesListener* create();

    std::function<void(const std::vector<Touch*>&)> onTouchesBegan, onTouchesMoved, onTouchesEnded, onTouchesCancelled;
};

class KeyListener : public EventListener
{
public:
    static KeyListener* create();

    std::function<void(Key)> onKeyReleased;
};

class CustomListener : public EventListener
{
public:
    static CustomListener* create(std::string event, std::function<void()> callback);

    std::string event;
    std::function<void()> callback;
};

// Listeners bound to a node are asked from front to back, while the node is on
// the stage and its listeners aren't paused. They outlive the node's removal and
// clean-up, and go with the node or by hand.
class EventDispatcher
{
public:
    EventDispatcher();
    ~EventDispatcher();

    void addListener(EventListener* listener, Node* node);
    // Not bound to a node: asked after the others, removed by hand.
    void addListenerWithFixedPriority(EventListener* listener, int priority);
    void removeListener(EventListener* listener);
    void removeListeners(const Node* node); // not its children's
    void pauseListeners(const Node* node);
    void resumeListeners(const Node* node);

    // Off: nothing is delivered at all.
    void setEnabled(bool enabled);
    bool isEnabled() const;
    // Apart from setEnabled: set while a transition runs.
    void setBlocked(bool blocked);
    bool isBlocked() const;

    enum class Phase { began, moved, ended, cancelled };
    void dispatchTouches(Phase phase, const std::vector<Touch*>& touches);
    // Whose listeners keep touches from what lies behind them, front to back. None while touches aren't delivered.
    std::vector<Node*> getSwallowers() const;
    void dispatchKeyReleased(Key key);
    void dispatchCustomEvent(const std::string& event);
    void clear();

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
