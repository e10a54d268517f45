/*
 * Reads one level's row from the table and decides from the share of right answers whether the
 * level rises, falls or stays.
 */
#include "aipractice/quiz/timed_rules.h"

#include "aipractice/ai_practice_manager.h"
#include "foundation/vesk_util.h"

namespace AIPracticeQuiz
{

TimedRules TimedRules::read(const std::string& table, int level)
{
    // Without a matching row, 101 percent is out of reach and no share is below 0, so the level
    // stays.
    TimedRules rules{.timeLimit = 60, .promoteAtPercent = 101};
    for (const auto& row : VeskUtil::readTSV(table)) {
        auto get = [&](size_t cell) { return cell < row.size() ? std::atoi(row[cell].c_str()) : 0; };
        if (get(0) == level && get(1) > 0) rules = {get(1), get(2), get(3), get(4)};
    }
    return rules;
}

int TimedRules::getNextLevel(int level, int rightAnswers, int answers) const
{
    if (answers == 0) return level;
    // Rounded down: 2 of 3 counts as 66, which misses a mark of 67.
    int percent = 100 * rightAnswers / answers;
    if (level < AIPracticeManager::kTopLevel && rightAnswers >= promoteMinCorrect && percent >= promoteAtPercent)
        return level + 1;
    return level > 1 && percent < demoteBelowPercent ? level - 1 : level;
}

} // namespace AIPracticeQuiz
