#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace engine
{

// Turns a sound file of any usual kind, told by its content, into samples.
class SoundDecoder
{
public:
    static constexpr int kRate = 48000; // stereo frames a second, as Opus has them

    // Null when the bytes are no sound.
    static std::unique_ptr<SoundDecoder> open(std::shared_ptr<const std::string> bytes);
    virtual ~SoundDecoder() = default;

    virtual double getSeconds() const = 0;
    // The next samples, left and right in turn; false at the end.
    virtual bool read(std::vector<int16_t>& samples) = 0;
};

} // namespace engine
