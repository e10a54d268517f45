#include "games/drills/equation_maker/equation_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::EquationMaker;
using namespace testing;

class EquationProblemsTest : public GameFiles
{
protected:
    // Each problem's last row, with its gaps in brackets
    std::vector<std::string> draw(const std::string& rows)
    {
        packSheet(rows);
        std::vector<std::string> texts;
        for (const Problem& problem : problems = loadProblems(1)) {
            std::string& text = texts.emplace_back();
            for (const Item& item : problem.rows.back())
                text += item.kind == Item::Kind::missing ? "[" + getText(item.value) + "]" : getText(item.value);
        }
        return texts;
    }
    std::vector<Problem> problems;
};

TEST_F(EquationProblemsTest, ProductsAndExactQuotientsAreWrittenOut)
{
    EXPECT_THAT(draw("1\t1\t3x4\n1\t2\t7~8/4\n1\t3\t7/2\n1\t4\t3x0\n1\t5\t\n"),
                ElementsAre("[3]+[3]+[3]+[3]=12", "8−[4]−[4]=0"));
}

TEST_F(EquationProblemsTest, NoSumComesAgainTurnedRound)
{
    EXPECT_THAT(draw("1\t1\t3+4\t\t\t\t\tTrue\n1\t2\t4+2~3\t\t\t\tobject\t\tnumber\t11?11\n"),
                ElementsAre("[3][+][4][=][7]", "4+[2]=6"));
}

TEST_F(EquationProblemsTest, CardsThatFitNowhereFillThePanel)
{
    EXPECT_THAT(draw("1\t1\t2+3\t\t4\t1 ~ 5\tnumber\t\tobject\t1?1?1\n"), ElementsAre("2[+]3[=]5"));
    EXPECT_THAT(problems.at(0).extraValues, UnorderedElementsAre(1, 4));
}
