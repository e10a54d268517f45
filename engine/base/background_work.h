#pragma once

#include <atomic>

namespace engine
{

// Lives as long as something runs on another thread whose result the engine thread
// waits for, so that simulated time can wait too.
class BackgroundWork
{
public:
    BackgroundWork() { ++count(); }
    BackgroundWork(const BackgroundWork&) { ++count(); }
    BackgroundWork& operator=(const BackgroundWork&) = default;
    ~BackgroundWork() { --count(); }

    static int getCount() { return count(); }

private:
    static std::atomic<int>& count()
    {
        static std::atomic<int> running = 0;
        return running;
    }
};

} // namespace engine
