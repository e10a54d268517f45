#pragma once

#include <array>
#include <set>
#include <vector>

namespace HalvoGameCommon::VavuveVavere
{

// Places count from the ones.
constexpr size_t kPlaces = 3;
constexpr std::array<int, kPlaces> kPlaceValues = {1, 10, 100};
constexpr int kFullTank = 999;

constexpr int getDigit(int amount, size_t place)
{
    return amount / kPlaceValues[place] % 10;
}

struct ProblemStruct {
    int targetAmount = 0;
    int startAmount = 0; // in the tank before the child begins
};

struct Level {
    std::vector<ProblemStruct> problems;
    std::set<int> placeValues; // that have a button
};

Level loadLevel(int level);

} // namespace HalvoGameCommon::VavuveVavere
