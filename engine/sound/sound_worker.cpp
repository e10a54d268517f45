#include "engine/sound/sound_worker.h"

#include <algorithm>

#include "engine/sound/sound.h"

namespace engine
{

SoundWorker::SoundWorker() : thread_([this] { run(); }) {}

SoundWorker::~SoundWorker()
{
    {
        std::lock_guard lock(mutex_);
        ending_ = true;
    }
    wake_.notify_one();
    thread_.join();
}

void SoundWorker::decode(std::shared_ptr<Sound> sound)
{
    {
        std::lock_guard lock(mutex_);
        arrived_.push_back(std::move(sound));
    }
    wake_.notify_one();
}

void SoundWorker::run()
{
    std::vector<std::shared_ptr<Sound>> sounds;
    for (;;) {
        {
            std::unique_lock lock(mutex_);
            if (sounds.empty()) wake_.wait(lock, [this] { return ending_ || !arrived_.empty(); });
            if (ending_) return;
            sounds.insert(sounds.end(), arrived_.begin(), arrived_.end());
            arrived_.clear();
        }
        auto next = std::min_element(sounds.begin(), sounds.end(),
                                     [](auto& a, auto& b) { return a->getReady() < b->getReady(); });
        // Nobody else holds it: it was dropped on the way.
        if (next->use_count() == 1 || !(*next)->decodeMore()) sounds.erase(next);
    }
}

} // namespace engine
