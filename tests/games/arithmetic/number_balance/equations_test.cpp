#include "games/arithmetic/number_balance/equations.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::RazozaridIvuvevuve;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

using EquationsTest = GameFiles;

TEST_F(EquationsTest, WhatIsAskedForLiesInTheTrayAmongTheOtherWords)
{
    packSheet("1\t1\t6\t1\ttrue\t3\t0\t2\t2\t3+?\t5+2\t3+4\t5+2\t3, 4, 5\n"
              "2\t1\t6\t2\tFALSE\t4\t0\t2\t2\t3+2\t1+4\t3+2\t1+4\n");
    ProblemStruct numbers = loadProblems(1).at(0), signs = loadProblems(2).at(0);
    EXPECT_THAT(numbers.plates, ElementsAre("3", "+", "", "5", "+", "2"));
    EXPECT_THAT(numbers.tray, UnorderedElementsAre("3", "4", "5"));
    EXPECT_THAT(signs.plates, ElementsAre("3", "", "2", "1", "", "4"));
    EXPECT_THAT(signs.tray, UnorderedElementsAre("+", "+", "-", "-"));
}

TEST_F(EquationsTest, ALoneNumberComesOnEitherSide)
{
    packSheet("1\t1\t6\t0\t\t2\t2\t2\t1\t3+2\t1\t1+2\t3\n");
    std::set<std::string> seen;
    for (int i = 0; i < 30; ++i) {
        ProblemStruct problem = loadProblems(1).at(0);
        seen.insert(spell(problem.plates, Plate::left) + " " + spell(problem.answer, Plate::right));
    }
    EXPECT_THAT(seen, UnorderedElementsAre("3+2=5 3", "1 1+2=3"));
}

TEST_F(EquationsTest, TheLastSettingCountsAndBrokenRowsAreLeftOut)
{
    std::string good = "\t6\t1\tTRUE\t1\t0\t2\t2\t1+?\t2+1\t1+2\t2+1\n";
    packSheet("1\t5" + good + "1\t2" + good + "1\t" + good + "2\t9" + good + "2\t\t\t\t\t\t\t\t\t1+\t3\t1+\t3\n2\n");
    EXPECT_EQ(loadProblems(1).size(), 2u);
    EXPECT_EQ(loadProblems(2).size(), 1u);
    EXPECT_EQ(loadProblems(3).size(), 0u);
}
