#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::HundredsBoard
{

inline constexpr int kHighest = 100;

enum class Question { find, before, after, more, less, between };

struct HundredsBoardProblemStruct {
    Question question = Question::find;
    int baseNumber = 0, amount = 0, answer = 0;
};
using Problem = HundredsBoardProblemStruct;

struct Level {
    int boardLimit = kHighest; // higher tiles are covered
    std::vector<Problem> problems;
};

// Every answer is an open tile; a problem that the sheet can't give one is left out.
Level drawLevel(int level);

// The one or two numbers of its question, in the order in which that language says them.
std::vector<int> getSentenceNumbers(const Problem& problem, const std::string& language);

} // namespace HalvoGameCommon::HundredsBoard
