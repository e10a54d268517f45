#pragma once

#include <string>

enum class MonsterCategoryEnum { mission, daily, other };

// A monster, and one of the quizzes that it can be caught with.
class MonsterInformationCC
{
public:
    MonsterCategoryEnum category = MonsterCategoryEnum::other;
    int levelIndex = 0;   // of the daily course, from 0
    int indexInLevel = 0; // among the rows of that course
    std::string monsterId;
    std::string linkedIds;     // those it had before, separated by commas
    std::string assessmentId;  // of the quiz
    std::string displayNumber; // on its card
    std::string nameKey, descKey;

    std::string gameKey, quizKey; // the game, and which of the quiz's problems
    int gameLevel = 1;

    std::string pictureCategory; // the small icon
    int pictureNumber = 1, pictureVariant = 1;
};
