#pragma once

#include <string>

// Texts of "0" and "1" that say which levels are cleared, or which things are owned: the first
// character stands for number 1.

inline bool isFlagSet(const std::string& flags, int number)
{
    return number >= 1 && size_t(number) <= flags.size() && flags[size_t(number - 1)] == '1';
}

inline std::string padFlags(std::string flags, int count)
{
    if (int(flags.size()) < count) flags.resize(size_t(count), '0');
    return flags;
}

// There are at least `count` of them. A number that has no flag changes nothing.
inline void setFlag(std::string& flags, int number, int count)
{
    constexpr int kHighest = 999;
    std::string padded = padFlags(flags, count);
    if (number < 1 || number > kHighest || size_t(number) > padded.size()) return;
    padded[size_t(number - 1)] = '1';
    flags = padded;
}
