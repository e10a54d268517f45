#pragma once

#include <string>

namespace AIPracticeQuiz
{

// How long a timed game lasts at a level, and what it takes to leave that level.
struct TimedRules {
    // From the text of aipractice_timed_info.tsv. A level without a row is played for a minute, and stays.
    static TimedRules read(const std::string& table, int level);
    int getNextLevel(int level, int rightAnswers, int answers) const;

    int timeLimit = 0; // seconds
    int demoteBelowPercent = 0, promoteAtPercent = 0, promoteMinCorrect = 0;
};

} // namespace AIPracticeQuiz
