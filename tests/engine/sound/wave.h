#pragma once

#include <cstdint>
#include <cstring>
#include <string>

// A mono WAV file with one sample value throughout.
inline std::string makeWave(double seconds, int16_t sample = 1000, uint32_t rate = 48000)
{
    auto number = [](auto n) { return std::string(reinterpret_cast<const char*>(&n), sizeof n); };
    std::string samples;
    for (uint32_t i = 0; i < uint32_t(seconds * rate + 0.5); ++i) samples += number(sample);
    return "RIFF" + number(uint32_t(samples.size() + 36)) + "WAVEfmt " + number(uint32_t(16)) + number(uint16_t(1)) +
           number(uint16_t(1)) + number(rate) + number(rate * 2) + number(uint16_t(2)) + number(uint16_t(16)) + "data" +
           number(uint32_t(samples.size())) + samples;
}
