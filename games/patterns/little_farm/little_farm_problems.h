#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::LittleFarm
{

enum class Animal { wolf, sheep, pig, lion, chicken, bull, dog };
using Animals = std::vector<Animal>;

std::string getImageName(Animal animal);
std::string getSoundName(Animal animal);

// The seconds that an animal takes into the barn, and from there off the farm
inline constexpr float kEntering = 4, kLeaving = 1224.f / 560;

struct Problem {
    struct Move {
        Animal animal;
        bool enters;
        int note;    // counts those that go the same way one after the other
        float start; // seconds
    };
    struct Card {
        Animals animals;
        bool isCorrect;
    };

    std::vector<Move> moves;
    Animals inBarn; // at the end
    std::vector<Card> cards;
};

// With other animals every time. Rows in which nobody moves are left out.
std::vector<Problem> loadProblems(int level);

} // namespace HalvoGameCommon::LittleFarm
