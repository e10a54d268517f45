#include "games/memory/common/tick_timer.h"

namespace Memory
{

static constexpr float kTicksASecond = 10;

TickTimer* TickTimer::addTo(Node* scene, std::function<void(float)> onTick)
{
    auto* timer = make<TickTimer>();
    timer->onTick_ = std::move(onTick);
    scene->addChild(timer);
    return timer;
}

void TickTimer::start()
{
    reset();
    schedule(
        [this](float) {
            if (!isPaused) onTick_(float(++ticks_) / kTicksASecond);
        },
        "tick", 1 / kTicksASecond);
}

void TickTimer::stop()
{
    unschedule("tick");
}

} // namespace Memory
