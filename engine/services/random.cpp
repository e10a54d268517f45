/*
 * Holds the shared generator, seeded from std::random_device at its first use.
 */
#include "engine/services/random.h"

namespace engine
{

std::mt19937& randomEngine()
{
    static std::mt19937 engine{std::random_device()()};
    return engine;
}

void seedRandom(unsigned seed)
{
    randomEngine().seed(seed);
}

} // namespace engine
