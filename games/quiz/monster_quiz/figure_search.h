#pragma once

#include "games/quiz/monster_quiz/problem.h"
#include "games/quiz/monster_quiz/tables.h"

namespace MonsterQuiz
{

struct Figure {
    std::string name;
    std::string color = "yellow";
    float scale = 1;
    bool isHalf = false;
    bool isRight = false;
};

// The figures of a "find the ..." problem, shuffled.
std::vector<Figure> drawFigures(const Problem& problem);
bool isSizeWord(const std::string& word);
bool isQuality(const std::string& word); // a size, a colour, half or whole
// Whether a child could rightly call that figure by the asked name.
bool passesFor(const std::string& figure, const std::string& asked);

} // namespace MonsterQuiz
