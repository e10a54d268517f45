#include "games/number/big_numbers/dazuvo_razed_problem_bank.h"
#include "games/number/big_numbers/dazuvo_razed_scene.h"
#include "tests/games/number/common/game_test.h"

using namespace DazuvoRazed;
using HalvoGameCommon::splitFormula;

TEST(WrittenSums, RegroupingMeansExactlyOnce)
{
    for (const char* once : {"45+38", "50+60", "62-25", "120-30"}) {
        EXPECT_TRUE(regroupsAsAsked(splitFormula(once), true)) << once;
        EXPECT_FALSE(regroupsAsAsked(splitFormula(once), false)) << once;
    }
    for (const char* never : {"23+45", "68-25"}) EXPECT_FALSE(regroupsAsAsked(splitFormula(never), true)) << never;
    for (bool asked : {false, true}) {
        EXPECT_FALSE(regroupsAsAsked(splitFormula("45+68"), asked));
        EXPECT_TRUE(regroupsAsAsked(splitFormula("4x2"), asked));
    }
}

using WrittenSumsGame = GameTest<DazuvoRazedScene>;

TEST_F(WrittenSumsGame, LevelsHoldFiveTrueProblemsThatCarryAsTheySay)
{
    start("DazuvoRazed", 1);
    for (int level = 1; level <= 9; ++level)
        for (int round = 0; round < 20; ++round) {
            std::set<std::string> texts;
            Json::Value parameters = DazuvoRazed_ProblemBank().generateParameters(level);
            for (const Json::Value& problem : parameters["problems"]) {
                int a = std::stoi(problem["num1"].asString()), b = std::stoi(problem["num2"].asString());
                bool plus = problem["op"] == "+";
                EXPECT_EQ(problem["answer"].asInt(), plus ? a + b : a - b);
                EXPECT_GE(problem["answer"].asInt(), 0);
                bool carries = plus ? a % 10 + b % 10 > 9 : a % 10 < b % 10;
                EXPECT_TRUE(level == 9 || carries == (level >= 6)) << problem.toStyledString();
                texts.insert(problem.toStyledString());
            }
            EXPECT_EQ(texts.size(), 5u) << level;
        }
}

TEST_F(WrittenSumsGame, AChildErrsIsShownTheAnswerAndTurnsThePage)
{
    start("DazuvoRazed", 6);
    driver->tap("#confirm"); // before a digit
    EXPECT_EQ(getMisses(), 0);
    std::string answer = std::to_string(scene->getAnswer());
    driver->getSolver().solveWrong();
    EXPECT_EQ(getMisses(), 1);
    holdHint();
    driver->see(answer);
    driver->release();
    driver->getSolver().solve();
    driver->wait(2);
    EXPECT_EQ(getState().currentProblem, 1);
    EXPECT_TRUE(getState().currentProblemState->ready);
}
