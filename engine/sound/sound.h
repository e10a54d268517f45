#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <string>

#include "engine/sound/sound_decoder.h"

namespace engine
{

// One sound in memory. Its length is known at once; its samples are decoded by a
// worker while it already plays, or piece by piece as they are heard if it is long.
class Sound
{
public:
    static std::shared_ptr<Sound> create(std::string bytes); // null when they are no sound

    double getSeconds() const { return seconds_; }
    size_t getMemory() const { return bytes_->size() + (samples_ ? capacity_ * sizeof(int16_t) : 0); }

    bool isLong() const { return seconds_ > 20; }
    std::unique_ptr<SoundDecoder> openDecoder() const { return SoundDecoder::open(bytes_); }

    // For the device: left and right in turn. getReady() grows until isDecoded().
    const int16_t* getSamples() const { return samples_.get(); }
    size_t getReady() const { return ready_.load(std::memory_order_acquire); }
    bool isDecoded() const { return decoded_.load(std::memory_order_acquire); }

    // Engine thread: makes room; false when that has been done before.
    bool prepareSamples();
    // Worker: decodes some more; false at the end.
    bool decodeMore();

private:
    std::shared_ptr<const std::string> bytes_;
    std::unique_ptr<SoundDecoder> decoder_;
    double seconds_ = 0;
    std::unique_ptr<int16_t[]> samples_;
    size_t capacity_ = 0;
    std::atomic<size_t> ready_ = 0;
    std::atomic<bool> decoded_ = false;
};

} // namespace engine
