/*
 * Draws numbers, shuffles and picks from one shared engine, so that the same seed and the same
 * order of calls repeat the same results.
 */
#pragma once

#include <algorithm>
#include <random>
#include <vector>

namespace engine
{

// The process's one random source.
std::mt19937& randomEngine();
void seedRandom(unsigned seed);

// Both ends included.
inline int randomInt(int low, int high)
{
    // The ends may come in either order: (5, 2) draws from 2 to 5.
    return std::uniform_int_distribution<int>(std::min(low, high), std::max(low, high))(randomEngine());
}
inline float randomFloat(float low = 0, float high = 1)
{
    return std::uniform_real_distribution<float>(low, high)(randomEngine());
}
template <class T>
void shuffle(std::vector<T>& items)
{
    std::shuffle(items.begin(), items.end(), randomEngine());
}
// The list must not be empty, and the reference is into it.
template <class T>
const T& pick(const std::vector<T>& items)
{
    return items[size_t(randomInt(0, int(items.size()) - 1))];
}

} // namespace engine
