#include "games/drills/cookies/cookies_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::Cookies;
using namespace testing;
using engine::Vec2;

using CookiesProblemsTest = GameFiles;

TEST_F(CookiesProblemsTest, AreNewMeetTheirConditionAndCanBeLaid)
{
    packSheet("1\t1\t3-1~9\t1~9\n1\t2\t3-1~9\t1~9\n1\t3\t2-5\n1\t4\t\n1\t5\t2x3\n");
    std::vector<int> answers;
    for (const Problem& problem : loadProblems(1)) answers.push_back(problem.answer);
    EXPECT_THAT(answers, UnorderedElementsAre(1, 2));
}

TEST_F(CookiesProblemsTest, ASlipInTheSheetAsksForNoMountainOfBiscuits)
{
    packSheet("1\t1\t50000+1\n1\t2\t99999999999-3\n1\t3\t50000-50000\n1\t4\t20+5\n");
    std::vector<Problem> problems = loadProblems(1);
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_EQ(problems[0].answer, 25);
}

TEST_F(CookiesProblemsTest, BiscuitsLieInFivesAndTheLastGoFirst)
{
    Places sum = placeBiscuits({3, 4, 7, true});
    EXPECT_THAT(sum.first, ElementsAre(Vec2(-400, 220), Vec2(-200, 220), Vec2(0, 220)));
    EXPECT_THAT(sum.second, ElementsAre(Vec2(200, 220), Vec2(400, 220), Vec2(-400, 20), Vec2(-200, 20)));
    EXPECT_THAT(placeBiscuits({3, 2, 1, false}).second, ElementsAre(Vec2(200, 120), Vec2(0, 120)));
    EXPECT_THAT(placeBiscuits({0, 2, 2, true}).second, ElementsAre(Vec2(-100, 120), Vec2(100, 120)));
}
