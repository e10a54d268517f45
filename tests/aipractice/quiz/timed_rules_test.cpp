#include "aipractice/quiz/timed_rules.h"

#include <gtest/gtest.h>

using AIPracticeQuiz::TimedRules;

TEST(TimedRules, MoveTheLevelByOne)
{
    TimedRules rules = TimedRules::read("4\t30\t1\t1\t1\n5\t10\n5\t70\t50\t80\t8\n", 5);
    EXPECT_EQ(rules.timeLimit, 70);
    for (auto [level, right, answers, next] : {std::tuple{5, 8, 10, 6},
                                               {5, 7, 7, 5},
                                               {5, 11, 14, 5},
                                               {5, 5, 10, 5},
                                               {5, 4, 9, 4},
                                               {5, 0, 0, 5},
                                               {1, 0, 9, 1},
                                               {10, 9, 9, 10},
                                               {10, 0, 1, 9}})
        EXPECT_EQ(rules.getNextLevel(level, right, answers), next) << right << " of " << answers << " at " << level;
}

TEST(TimedRules, ALevelWithoutARowEndsAndStays)
{
    TimedRules rules = TimedRules::read("3\t\t50\t80\t8\n", 3);
    EXPECT_GT(rules.timeLimit, 0);
    EXPECT_EQ(rules.getNextLevel(3, 20, 20), 3);
    EXPECT_EQ(rules.getNextLevel(3, 0, 20), 3);
}
