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
    static constexpr int kRate = 44100; // stereo frames a second

    // Null when the bytes are no sound.
    static std::unique_ptr<SoundDecoder> open(std::shared_ptr<const std::string> bytes);
    ~SoundDecoder();

    double getSeconds() const { return seconds_; }
    // The next samples, left and right in turn; false at the end.
    bool read(std::vector<int16_t>& samples);

private:
    struct State;
    SoundDecoder(std::unique_ptr<State> state);

    std::unique_ptr<State> state_;
    double seconds_ = 0;
};

} // namespace engine
