#pragma once

#include <vector>

namespace HalvoGameCommon::NumberLineUp
{

enum class QuestionType { smallest, largest };

struct Problem {
    QuestionType mode = QuestionType::smallest;
    std::vector<int> digits; // 2 to 5, as they stand on the board
    int answer = 0;          // a nought may lead: 37 is the smallest of 0, 3 and 7
};

std::vector<Problem> drawProblems(int level);
int toNumber(const std::vector<int>& digits);

} // namespace HalvoGameCommon::NumberLineUp
