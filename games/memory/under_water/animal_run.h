#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::UnderWater
{

enum class ObjectType { turtle, dolphin, octopus, shark, fish1, fish2, starfish };
enum class AnswerType { go, noGo }; // to be tapped, to be let pass

// The animals of a problem, in the order in which they swim by.
struct AnimalRun {
    ObjectType goAnimal = ObjectType::turtle, noGoAnimal = ObjectType::dolphin;
    std::vector<AnswerType> sequence;
};

// "G, N, G". Empty unless the cell has that many pieces.
std::vector<AnswerType> readOrder(const std::string& cell, int count);

std::vector<AnimalRun> generateRuns(int level);

} // namespace HalvoGameCommon::UnderWater
