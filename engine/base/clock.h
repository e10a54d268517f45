#pragma once

#include <cstdint>

namespace engine
{

// The one source of time: the real clock, or a simulated one that only advance()
// moves. Frames, sounds, videos, time-outs and dates all follow it.
class Clock
{
public:
    static Clock* getInstance();

    double getSeconds() const;       // since some moment, never back
    int64_t getMicroseconds() const; // wall clock, since 1970

    void simulate(int64_t wallMicroseconds);
    bool isSimulated() const { return simulated_; }
    void advance(double seconds);
    void setWall(int64_t wallMicroseconds); // simulated only
    void useRealTime();

private:
    bool simulated_ = false;
    double seconds_ = 0, wallAtZero_ = 0;
};

} // namespace engine
