#include "engine/services/random.h"

#include <cstdlib>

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
    std::srand(seed);
}

} // namespace engine
