#include "games/memory/common/attempt_flow.h"

#include <gtest/gtest.h>

using namespace Memory;

TEST(AttemptFlowTest, RepeatsAProblemAndEndsAfterABlockWithoutSuccess)
{
    struct Case {
        std::vector<AttemptRules> problems;
        std::string answers, played; // + is a solve; the problem of each attempt
    };
    for (const Case& c : std::vector<Case>{{{{1, 2}, {1, 2}, {2, 2}}, "-+--+", "00112"},
                                           {{{1, 2}, {1, 1}, {2, 1}}, "---", "001"},
                                           {{{0, 1}, {1, 1}, {2, 1}}, "--", "01"},
                                           {{{1, 1}, {2, 1}, {3, 1}}, "+-", "01"}}) {
        AttemptFlow flow(c.problems);
        std::string played;
        for (char answer : c.answers) {
            ASSERT_FALSE(flow.isFinished()) << c.answers;
            played += std::to_string(flow.getIndex());
            answer == '+' ? flow.solve() : void(flow.miss());
        }
        EXPECT_EQ(played, c.played);
        EXPECT_TRUE(flow.isFinished()) << c.answers;
    }
}
