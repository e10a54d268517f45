#include "engine/sound/sound.h"

#include <algorithm>

namespace engine
{

std::shared_ptr<Sound> Sound::create(std::string bytes)
{
    auto sound = std::make_shared<Sound>();
    sound->bytes_ = std::make_shared<const std::string>(std::move(bytes));
    auto decoder = SoundDecoder::open(sound->bytes_);
    if (!decoder) return nullptr;
    sound->seconds_ = decoder->getSeconds();
    return sound;
}

bool Sound::prepareSamples()
{
    if (samples_) return false;
    capacity_ = size_t(seconds_ * SoundDecoder::kRate + 1) * 2;
    samples_ = std::make_unique_for_overwrite<int16_t[]>(capacity_);
    return true;
}

bool Sound::decodeMore()
{
    if (!decoder_) decoder_ = openDecoder();
    std::vector<int16_t> some;
    size_t ready = ready_;
    bool more = decoder_ && ready < capacity_ && decoder_->read(some);
    size_t count = std::min(some.size(), capacity_ - ready);
    std::copy_n(some.begin(), count, samples_.get() + ready);
    ready_.store(ready + count, std::memory_order_release);
    if (more) return true;
    decoder_.reset();
    decoded_.store(true, std::memory_order_release);
    return false;
}

} // namespace engine
