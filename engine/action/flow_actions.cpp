/*
 * Builds actions out of other actions: one after another, side by side, repeated, or as a plain
 * function call. step() takes the seconds of a frame and returns -1 while the action still runs,
 * or the seconds left unused once it is done; update() takes a progress instead. start() resets
 * the counters that both advance, so it must come first. Containers compare run_ before and after
 * calling a child, and leave their own state alone if it has changed.
 */
#include <algorithm>

#include "engine/action/actions.h"
#include "engine/action/tween.h"

namespace engine::act
{

namespace
{

// Takes no time: step() gives back all the seconds it was handed, so a Sequence goes on to its
// next step in the same frame.
class Call : public Action
{
public:
    explicit Call(std::function<void()> function) : function_(std::move(function)) {}

    float step(float seconds) override
    {
        auto function = function_; // may free what holds it
        if (function) function();
        return seconds;
    }
    void update(float progress) override
    {
        if (progress >= 1) step(0);
    }
    Action* clone() const override { return call(function_); }
    Action* reverse() const override { return clone(); }

private:
    std::function<void()> function_;
};

// Null entries are left out, so a list of three with a null in the middle runs as a list of two.
std::vector<Ref<Action>> kept(const std::vector<Action*>& actions)
{
    std::vector<Ref<Action>> all;
    for (Action* action : actions)
        if (action) all.push_back(action);
    return all;
}

template <class T>
T* released(T* action)
{
    action->autorelease();
    return action;
}

// next_ is the present step and begun_ tells whether it has been started. A step is started only
// when its turn comes, after the one before it has ended.
class Sequence : public Action
{
public:
    explicit Sequence(std::vector<Ref<Action>> steps) : steps_(std::move(steps)) {}

    void start(Node* target) override
    {
        Action::start(target);
        next_ = 0;
        begun_ = false;
        at_ = 0;
    }

    // Runs every step that has fallen due, also in a long frame.
    float step(float seconds) override
    {
        unsigned run = run_;
        while (next_ < steps_.size()) {
            Action* current = begin();
            float left = current->step(seconds);
            if (run_ != run) return 0;
            if (left < 0) return -1;
            // Time that a step did not need goes to the next one: a frame of 0.4 that comes back
            // with 0.1 left gives the next step 0.1.
            seconds = left;
            end(current);
        }
        return seconds;
    }

    void stop() override
    {
        if (begun_ && next_ < steps_.size()) steps_[next_]->stop();
        begun_ = false;
        Action::stop();
    }

    float getDuration() const override
    {
        float sum = 0;
        for (auto& step : steps_) sum += step->getDuration();
        return sum;
    }

    void update(float progress) override
    {
        // With steps of 1 and 3 seconds, progress 0.5 is second 2: the first step gets update(1),
        // the second (2 - 1) / 3. Finished steps stay finished, since next_ and at_ only grow
        // until start().
        float now = progress * getDuration();
        unsigned run = run_;
        while (next_ < steps_.size()) {
            Action* current = begin();
            float length = current->getDuration();
            // At progress 1 the remaining steps are finished whatever rounding did to the sum. A
            // step of length 0 whose moment has come also goes past the division.
            if (progress < 1 && now < at_ + length) {
                current->update((now - at_) / length);
                return;
            }
            current->update(1);
            if (run_ != run) return;
            at_ += length;
            end(current);
        }
    }

    Action* clone() const override
    {
        std::vector<Ref<Action>> copies;
        for (auto& step : steps_) copies.push_back(step->clone());
        return released(new Sequence(std::move(copies)));
    }

    Action* reverse() const override
    {
        std::vector<Ref<Action>> reversed;
        for (auto step = steps_.rbegin(); step != steps_.rend(); ++step) {
            Action* action = (*step)->reverse();
            if (!action) return nullptr;
            reversed.push_back(action);
        }
        return released(new Sequence(std::move(reversed)));
    }

private:
    Action* begin()
    {
        if (!begun_) steps_[next_]->start(target_);
        begun_ = true;
        return steps_[next_];
    }
    void end(Action* current)
    {
        // The members already speak of the next step when current->stop() is called, so a stop()
        // of the sequence from in there does not stop current twice.
        begun_ = false;
        ++next_;
        current->stop();
    }

    std::vector<Ref<Action>> steps_;
    size_t next_ = 0;
    bool begun_ = false;
    float at_ = 0; // where the present step begins, for update()
};

class Spawn : public Action
{
public:
    // done_ takes its size from actions_, since the parameter has been moved from; this needs
    // actions_ to be declared before done_.
    explicit Spawn(std::vector<Ref<Action>> actions) : actions_(std::move(actions)), done_(actions_.size()) {}

    void start(Node* target) override
    {
        Action::start(target);
        done_.assign(actions_.size(), false);
        for (auto& action : actions_) action->start(target);
    }

    float step(float seconds) override
    {
        // Each child gets the full seconds and the smallest rest counts: with 0.3 and 0.1 left
        // over, the spawn returns 0.1. Children done in earlier frames are skipped and do not
        // lower it.
        float left = seconds;
        bool going = false;
        unsigned run = run_;
        for (size_t i = 0; i < actions_.size(); ++i) {
            if (done_[i]) continue;
            float rest = actions_[i]->step(seconds);
            if (run_ != run) return 0;
            if (rest < 0)
                going = true;
            else {
                done_[i] = true;
                left = std::min(left, rest);
            }
        }
        return going ? -1 : left;
    }

    void stop() override
    {
        for (auto& action : actions_) action->stop();
        Action::stop();
    }

    float getDuration() const override
    {
        float longest = 0;
        for (auto& action : actions_) longest = std::max(longest, action->getDuration());
        return longest;
    }

    void update(float progress) override
    {
        float now = progress * getDuration();
        unsigned run = run_;
        for (size_t i = 0; i < actions_.size() && run_ == run; ++i) {
            if (done_[i]) continue;
            float length = actions_[i]->getDuration();
            // With children of 1 and 2 seconds, progress 0.5 is second 1: the first gets 1 and is
            // done, the second gets 0.5.
            bool last = progress >= 1 || now >= length;
            done_[i] = last;
            actions_[i]->update(last ? 1 : now / length);
        }
    }

    Action* clone() const override
    {
        std::vector<Ref<Action>> copies;
        for (auto& action : actions_) copies.push_back(action->clone());
        return released(new Spawn(std::move(copies)));
    }

    Action* reverse() const override
    {
        std::vector<Ref<Action>> reversed;
        for (auto& action : actions_) {
            reversed.push_back(action->reverse());
            if (!reversed.back()) return nullptr;
        }
        return released(new Spawn(std::move(reversed)));
    }

private:
    std::vector<Ref<Action>> actions_;
    std::vector<bool> done_;
};

class Repeat : public Action
{
public:
    Repeat(Action* action, unsigned times) : action_(action), times_(times) {}

    void start(Node* target) override
    {
        Action::start(target);
        count_ = 0;
        action_->start(target);
    }

    float step(float seconds) override
    {
        unsigned run = run_;
        // A finite repeat may run several rounds in one frame. An endless one has to break off
        // when a round uses no time, or it would loop here for good.
        while (isEndless() || count_ < times_) {
            float left = action_->step(seconds);
            if (run_ != run) return 0;
            if (left < 0) return -1;
            action_->stop();
            ++count_;
            if (!isEndless() && count_ >= times_) return left;
            action_->start(target_);
            if (isEndless() && left >= seconds) return -1; // takes no time: once a frame
            seconds = left;
        }
        return seconds;
    }

    void stop() override
    {
        action_->stop();
        Action::stop();
    }

    float getDuration() const override { return action_->getDuration() * float(times_); }

    void update(float progress) override
    {
        // Counted in rounds: progress 0.5 of 3 rounds is 1.5, so the first round is finished and
        // the second gets 0.5.
        float now = progress * float(times_);
        unsigned run = run_;
        while (count_ < times_) {
            if (now < float(count_ + 1) && progress < 1) {
                action_->update(now - float(count_));
                return;
            }
            action_->update(1);
            if (run_ != run) return;
            action_->stop();
            if (++count_ < times_) action_->start(target_);
        }
    }

    Action* clone() const override { return released(new Repeat(action_->clone(), times_)); }
    Action* reverse() const override
    {
        Action* reversed = action_->reverse();
        return reversed ? released(new Repeat(reversed, times_)) : nullptr;
    }

private:
    bool isEndless() const { return times_ == Node::kForever; }

    Ref<Action> action_;
    unsigned times_, count_ = 0;
};

} // namespace

Action* delay(float duration)
{
    // The inner delay() runs only when reverse() is called, so the function does not call itself
    // without end.
    return Tween::create(
        duration, [](Node*) { return [](float) {}; }, [=] { return delay(duration); });
}

Action* call(std::function<void()> function)
{
    return released(new Call(std::move(function)));
}
Action* sequence(std::vector<Action*> steps)
{
    return released(new Sequence(kept(steps)));
}
Action* spawn(std::vector<Action*> together)
{
    return released(new Spawn(kept(together)));
}
Action* repeat(Action* action, unsigned times)
{
    return action ? released(new Repeat(action, times)) : nullptr;
}
Action* repeatForever(Action* action)
{
    return repeat(action, Node::kForever);
}

} // namespace engine::act
