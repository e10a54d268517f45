#include "onboarding/level_proposal.h"

TEST(LevelProposal, RisesWithTheMonthsAndStopsAtG)
{
    const YearAndMonth birth{2015, 3};
    for (auto [months, level] : std::map<int, int>{{0, 1},
                                                   {42, 1},
                                                   {43, 2},
                                                   {54, 2},
                                                   {55, 3},
                                                   {66, 3},
                                                   {67, 4},
                                                   {78, 4},
                                                   {79, 5},
                                                   {84, 5},
                                                   {85, 6},
                                                   {90, 6},
                                                   {91, 7},
                                                   {150, 7}})
        EXPECT_EQ(proposeLevelByAge(birth, {2015 + (months + 2) / 12, (months + 2) % 12 + 1}), level) << months;
    EXPECT_EQ(proposeLevelByAge({2000, 6}, {2026, 1}), 0);
}
