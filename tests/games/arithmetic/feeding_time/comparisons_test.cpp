#include "games/arithmetic/feeding_time/comparisons.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::DizedaVezod;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

class ComparisonsTest : public GameFiles
{
protected:
    // So many problems from the same rows; each as "3+4<9"
    std::vector<std::string> draw(int count, const std::vector<std::string>& sides)
    {
        std::string sheet;
        for (int number = 1; number <= count; ++number)
            for (const std::string& row : sides) sheet += "1\t" + std::to_string(number) + "\t\t" + row + "\n";
        packSheet(sheet);
        std::vector<std::string> drawn;
        for (const ProblemStruct& problem : loadProblems(1))
            drawn.push_back(problem.left.getText() + ">=<"[int(problem.getAnswer())] + problem.right.getText());
        return drawn;
    }
};

TEST_F(ComparisonsTest, CompareAmountsAndNoneComesTwice)
{
    EXPECT_THAT(draw(3, {"operation\t3+4\t\t\tobject\t6~8"}), UnorderedElementsAre("3+4>6", "3+4=7", "3+4<8"));
    EXPECT_THAT(draw(2, {"number\t1~12\t5\t\tnumber\t7"}), UnorderedElementsAre("5<7", "10>7"));
}

TEST_F(ComparisonsTest, OperationsNeitherRegroupNorEndBelowOneAndMeetTheirCondition)
{
    EXPECT_THAT(draw(2, {"operation\t17+1~9\t\t\tnumber\t5"}), UnorderedElementsAre("17+1>5", "17+2>5"));
    EXPECT_THAT(draw(2, {"operation\t3-1~9\t\t\tnumber\t5"}), UnorderedElementsAre("3-1<5", "3-2<5"));
    EXPECT_THAT(draw(2, {"operation\t3x1~9\t2\t7~20\tnumber\t12"}), UnorderedElementsAre("3x4=12", "3x6>12"));
}

TEST_F(ComparisonsTest, OnlySumsAndProductsOfTwoNumbersAreTurnedRound)
{
    for (int i = 0; i < 10; ++i)
        EXPECT_THAT(
            draw(1, {"operation\t5-3\t\t\treverse", "operation\t6x6\t\t\treverse", "operation\t2x6\t\t\treverse"}),
            ElementsAre("2x6=6x2"));
    EXPECT_THAT(draw(1, {"operation\t5-3\t\t\treverse"}), ElementsAre("5-3>3-5")) << "true, even so";
}
