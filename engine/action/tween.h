#pragma once

#include <functional>

#include "engine/action/action.h"
#include "engine/scene/node.h"

namespace engine
{

// A timed action made of two functions: `begin` looks at the node as it is when the
// action starts, and returns what sets it to a moment between 0 and 1.
class Tween : public TimedAction
{
public:
    using Setter = std::function<void(float)>;
    using Begin = std::function<Setter(Node*)>;

    Tween(float duration, Begin begin, std::function<Action*()> reversed = {})
        : TimedAction(duration), begin_(std::move(begin)), reversed_(std::move(reversed))
    {
    }

    static Action* create(float duration, Begin begin, std::function<Action*()> reversed = {})
    {
        auto* action = new Tween(duration, std::move(begin), std::move(reversed));
        action->autorelease();
        return action;
    }

    void start(Node* target) override
    {
        TimedAction::start(target);
        set_ = nullptr;
    }
    void update(float progress) override
    {
        if (!set_) set_ = begin_(getTarget());
        set_(progress);
    }
    Action* clone() const override { return create(getDuration(), begin_, reversed_); }
    Action* reverse() const override { return reversed_ ? reversed_() : nullptr; }

private:
    Begin begin_;
    std::function<Action*()> reversed_;
    Setter set_;
};

} // namespace engine
