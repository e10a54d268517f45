#include "games/drills/light_it_up/light_it_up_problems.h"

#include <gmock/gmock.h>

using namespace HalvoGameCommon::LightItUp;
using namespace testing;

TEST(LightItUpProblems, AreSevenOthersThatFitTheLineAndTheBars)
{
    for (int game = 0; game < 240; ++game) {
        int number = 1 + game % 12;
        Level level = drawLevel(number);
        ASSERT_THAT(level.problems, SizeIs(7));
        for (const Problem& problem : level.problems) {
            SCOPED_TRACE("level " + std::to_string(number) + ": " + problem.getText(true));
            EXPECT_THAT(level.problems, Contains(problem).Times(1));
            EXPECT_EQ(problem.adds(), number % 2 == 1);
            EXPECT_THAT(problem.getRequired(), AllOf(Ge(1), Le(10)));
            EXPECT_GT(std::min(problem.given, problem.target), level.startValue);
            EXPECT_LE(std::max(problem.given, problem.target), level.maxValue);
        }
    }
}
