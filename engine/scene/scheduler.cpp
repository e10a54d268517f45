#include "engine/scene/scheduler.h"

#include <list>
#include <mutex>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine
{

namespace
{

struct Timer {
    std::shared_ptr<std::function<void(float)>> callback;
    const void* target;
    std::string key;
    float interval;
    unsigned callsLeft; // kForever: endless
    float wait;         // until the next call
    float elapsed = 0;
    bool perFrame, paused, dead = false, fresh;
};

} // namespace

struct Scheduler::State {
    // One list, so that callbacks run in the order in which they were set.
    std::list<Timer> timers;
    std::unordered_map<const void*, std::vector<std::list<Timer>::iterator>> byTarget;
    bool updating = false;

    std::mutex mutex;
    std::vector<std::function<void()>> queued;

    Timer* find(const void* target, std::string_view key)
    {
        auto found = byTarget.find(target);
        if (found != byTarget.end())
            for (auto timer : found->second)
                if (timer->key == key) return &*timer;
        return nullptr;
    }

    void remove(std::list<Timer>::iterator timer)
    {
        if (updating)
            timer->dead = true;
        else
            timers.erase(timer);
    }

    void call(Timer& timer, float seconds)
    {
        auto callback = timer.callback; // may cancel itself
        (*callback)(seconds);
    }

    void step(Timer& timer, float seconds);
};

static const std::string kUpdateKey = "\x01update";

Scheduler::Scheduler() : state_(std::make_unique<State>()) {}
Scheduler::~Scheduler() = default;

void Scheduler::schedule(std::function<void(float)> callback, const void* target, std::string key, float interval,
                         unsigned repeats, float delay, bool paused)
{
    if (state_->find(target, key)) return;
    auto& timers = state_->timers;
    timers.push_back({std::make_shared<std::function<void(float)>>(std::move(callback)), target, std::move(key),
                      interval, repeats == kForever ? kForever : repeats + 1, delay > 0 ? delay : interval, 0,
                      interval <= 0, paused, false, state_->updating});
    state_->byTarget[target].push_back(std::prev(timers.end()));
}

void Scheduler::scheduleUpdate(std::function<void(float)> callback, const void* target, bool paused)
{
    schedule(std::move(callback), target, kUpdateKey, 0, kForever, 0, paused);
}

void Scheduler::unschedule(const void* target, std::string_view key)
{
    auto found = state_->byTarget.find(target);
    if (found == state_->byTarget.end()) return;
    auto& list = found->second;
    for (size_t i = 0; i < list.size(); ++i) {
        if (list[i]->key != key) continue;
        auto timer = list[i];
        list.erase(list.begin() + long(i));
        if (list.empty()) state_->byTarget.erase(found);
        state_->remove(timer);
        return;
    }
}

void Scheduler::unscheduleUpdate(const void* target)
{
    unschedule(target, kUpdateKey);
}

void Scheduler::unscheduleAll(const void* target)
{
    auto found = state_->byTarget.find(target);
    if (found == state_->byTarget.end()) return;
    auto list = std::move(found->second);
    state_->byTarget.erase(found);
    for (auto timer : list) state_->remove(timer);
}

bool Scheduler::isScheduled(const void* target, std::string_view key) const
{
    return state_->find(target, key);
}

static void setPaused(auto& byTarget, const void* target, bool paused)
{
    auto found = byTarget.find(target);
    if (found != byTarget.end())
        for (auto timer : found->second) timer->paused = paused;
}

void Scheduler::pause(const void* target)
{
    setPaused(state_->byTarget, target, true);
}
void Scheduler::resume(const void* target)
{
    setPaused(state_->byTarget, target, false);
}

void Scheduler::performOnMainThread(std::function<void()> function)
{
    std::lock_guard lock(state_->mutex);
    state_->queued.push_back(std::move(function));
}

// Outside the lock: what they hold may queue again when it goes.
static std::vector<std::function<void()>> take(std::mutex& mutex, std::vector<std::function<void()>>& queued)
{
    std::lock_guard lock(mutex);
    return std::exchange(queued, {});
}

void Scheduler::runQueued()
{
    for (auto& function : take(state_->mutex, state_->queued)) function();
}

// Interval timers catch up after a long frame, one call an interval, and the
// seconds that they report add up to the time that has passed.
void Scheduler::State::step(Timer& timer, float seconds)
{
    timer.elapsed += seconds;
    while (!timer.dead && !timer.paused && timer.elapsed >= timer.wait) {
        float reported = timer.perFrame ? timer.elapsed : timer.wait;
        timer.elapsed = timer.perFrame ? 0 : timer.elapsed - timer.wait;
        timer.wait = timer.interval;
        bool last = timer.callsLeft != kForever && --timer.callsLeft == 0;
        if (last) { // gone before the call, which may set the same key anew
            auto callback = timer.callback;
            auto& list = byTarget[timer.target];
            std::erase_if(list, [&](auto i) { return &*i == &timer; });
            if (list.empty()) byTarget.erase(timer.target);
            timer.dead = true;
            (*callback)(reported);
            return;
        }
        call(timer, reported);
        if (timer.perFrame) return;
    }
}

void Scheduler::update(float seconds)
{
    if (state_->updating) return;
    state_->updating = true;
    for (auto& timer : state_->timers) {
        if (timer.fresh)
            timer.fresh = false; // set in this very round: waits for the next frame
        else if (!timer.dead && !timer.paused)
            state_->step(timer, seconds);
    }
    state_->updating = false;
    state_->timers.remove_if([](const Timer& timer) { return timer.dead; });
}

void Scheduler::clear()
{
    for (auto& timer : state_->timers) timer.dead = true;
    state_->byTarget.clear();
    if (!state_->updating) state_->timers.clear();
    take(state_->mutex, state_->queued);
}

} // namespace engine
