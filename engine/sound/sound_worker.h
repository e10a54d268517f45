#pragma once

#include <condition_variable>
#include <memory>
#include <mutex>
#include <thread>
#include <vector>

namespace engine
{

class Sound;

// Decodes sounds on a thread of its own. The one with the fewest samples is next,
// so a short effect doesn't wait for a long music.
class SoundWorker
{
public:
    SoundWorker();
    ~SoundWorker();
    void decode(std::shared_ptr<Sound> sound);

private:
    void run();

    std::mutex mutex_;
    std::condition_variable wake_;
    std::vector<std::shared_ptr<Sound>> arrived_;
    bool ending_ = false;
    std::thread thread_;
};

} // namespace engine
