#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace engine
{

// Timed callbacks by (target, key). Nodes have shorter calls of their own; this
// is for managers and other objects that are no nodes.
class Scheduler
{
public:
    static constexpr unsigned kForever = 4294967295u;

    Scheduler();
    ~Scheduler();

    void schedule(std::function<void(float)> callback, const void* target, std::string key, float interval,
                  unsigned repeats = kForever, float delay = 0, bool paused = false);
    void scheduleUpdate(std::function<void(float)> callback, const void* target, bool paused = false);
    void unschedule(const void* target, std::string_view key);
    void unscheduleUpdate(const void* target);
    void unscheduleAll(const void* target);
    bool isScheduled(const void* target, std::string_view key) const;
    void pause(const void* target);
    void resume(const void* target);

    // From any thread; runs on the engine thread at the start of a later frame, in order.
    void performOnMainThread(std::function<void()> function);

    void runQueued();
    void update(float seconds);
    void clear();

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
