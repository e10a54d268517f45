#pragma once

#include <functional>
#include <set>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Calls for a prompt whenever the child has done nothing for a while. Every touch begins the wait
// anew, and it stands still under a finger. Add it to the game:
//
//     addChild(idle_ = IdleTimer::create(5, [this] { beckon(); }));
//     idle_->start();
class IdleTimer : public Node
{
public:
    static IdleTimer* create(float seconds, std::function<void()> prompt);

    void start() { start(seconds_); }
    void start(float firstWait);
    void stop() { started_ = false; }

    void onEnter() override;
    void onExit() override;
    void update(float seconds) override;

private:
    bool press(Touch* touch);

    std::function<void()> prompt_;
    float seconds_ = 0, left_ = 0;
    bool started_ = false;
    std::set<int> fingers_;
    Ref<TouchListener> listener_;
};

} // namespace HalvoGameCommon
