#pragma once

#include <string>

namespace MonsterQuiz
{

// A row of the sheet with all its draws made. What a cell means depends on type and subType.
struct MonsterQuizProblemStruct {
    std::string type;
    int level = 0;
    std::string subType, question, condition, answer, optionProperty, options, extra;
};
using Problem = MonsterQuizProblemStruct;

} // namespace MonsterQuiz
