#pragma once

#include <memory>

#include "engine/base/object.h"

namespace engine
{

class Node;

// Something that happens to a node over time. The stock ones are in actions.h.
class Action : public Object
{
public:
    static constexpr int kNoTag = -1;

    // `target` lives at least until the action stops.
    virtual void start(Node* target)
    {
        target_ = target;
        ++run_;
    }
    // Spends up to `seconds`. Still running: negative. Through: what is left of them.
    virtual float step(float seconds) = 0;
    virtual void stop()
    {
        target_ = nullptr;
        ++run_;
    }
    // For easings, which bend the time of what they hold: its whole length, and
    // any moment of it (0 to 1, sometimes beyond).
    virtual float getDuration() const { return 0; }
    virtual void update(float /*progress*/) {}

    virtual Action* clone() const = 0;
    // Null when the action can't be turned round.
    virtual Action* reverse() const { return nullptr; }

    Node* getTarget() const { return target_; }
    void setTag(int tag) { tag_ = tag; }
    int getTag() const { return tag_; }

protected:
    Node* target_ = nullptr;
    // Differs after a step that has stopped this very action or started it anew.
    unsigned run_ = 0;

private:
    int tag_ = kNoTag;
};

// Has a length and can be set to any moment of it, so easings can bend its time.
class TimedAction : public Action
{
public:
    explicit TimedAction(float duration = 0) : duration_(duration) {}

    float getDuration() const { return duration_; }
    // 0 at the start, 1 at the end; easings may go beyond both.
    virtual void update(float progress) = 0;

    void start(Node* target) override;
    float step(float seconds) override;

private:
    float duration_ = 0, elapsed_ = 0;
};

// Steps the running actions of all nodes; nodes have calls of their own for it.
class ActionManager
{
public:
    ActionManager();
    ~ActionManager();

    void run(Action* action, Node* target, bool paused);
    void stopAll(Node* target);
    void stop(Action* action);
    void stopByTag(int tag, Node* target);
    Action* getByTag(int tag, const Node* target) const;
    int getCount(const Node* target) const;
    void pause(Node* target);
    void resume(Node* target);

    void update(float seconds);
    void clear();

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
