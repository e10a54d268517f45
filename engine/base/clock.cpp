#include "engine/base/clock.h"

#include <chrono>

namespace engine
{

Clock* Clock::getInstance()
{
    static Clock clock;
    return &clock;
}

double Clock::getSeconds() const
{
    if (simulated_) return seconds_;
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

int64_t Clock::getMicroseconds() const
{
    if (simulated_) return int64_t((wallAtZero_ + seconds_) * 1e6);
    return std::chrono::duration_cast<std::chrono::microseconds>(std::chrono::system_clock::now().time_since_epoch())
        .count();
}

void Clock::simulate(int64_t wallMicroseconds)
{
    simulated_ = true;
    seconds_ = 0;
    setWall(wallMicroseconds);
}

void Clock::advance(double seconds)
{
    seconds_ += seconds;
}

void Clock::setWall(int64_t wallMicroseconds)
{
    wallAtZero_ = double(wallMicroseconds) / 1e6 - seconds_;
}

void Clock::useRealTime()
{
    simulated_ = false;
}

} // namespace engine
