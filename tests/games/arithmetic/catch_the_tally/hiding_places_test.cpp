#include "games/arithmetic/catch_the_tally/hiding_places.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::ZoduzUdodu;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

class HidingPlacesTest : public GameFiles
{
protected:
    // Cells: from, to, interval, question, so many, than, answer, multiple of, no multiple of
    std::vector<ProblemStruct> draw(int count, const std::string& cells)
    {
        std::string sheet;
        for (int i = 0; i < count; ++i) sheet += "1\t\tTrue\t" + cells + "\n";
        packSheet(sheet);
        return loadProblems(1);
    }
};

TEST_F(HidingPlacesTest, AnswersKeepToTheirMultiplesAndDiffer)
{
    std::vector<std::string> answers;
    for (const ProblemStruct& problem : draw(3, "0\t50\t5\tfind\t\t\t12~39\t5\t10")) answers.push_back(problem.answer);
    EXPECT_THAT(answers, UnorderedElementsAre("15", "25", "35"));
}

TEST_F(HidingPlacesTest, TheTargetLiesAtItsTick)
{
    ProblemStruct whole = draw(1, "10\t30\t5\tfind\t\t\t25").at(0), fraction = draw(1, "0\t1\t1\t\t\t\t3 / 4").at(0);
    for (const ProblemStruct& problem : {whole, fraction}) {
        EXPECT_EQ(problem.getTickCount(), 5);
        EXPECT_EQ(problem.getTarget(), 0.75f);
        EXPECT_EQ(problem.getTickText(3), problem.answer);
    }
}

TEST_F(HidingPlacesTest, MoreAndLessAreTrueAndAskedInTheLanguagesOrder)
{
    ProblemStruct less = draw(1, "0\t20\t1\tless\t1~5\t10\t7").at(0),
                  more = draw(1, "0\t50\t5\tmore\t25\t1~20\t40").at(0);
    EXPECT_THAT(getWording(less, "en").numbers, ElementsAre("3", "10"));
    EXPECT_THAT(getWording(less, "ko").numbers, ElementsAre("10", "3"));
    EXPECT_EQ(getWording(less, "en").clip, "game_zoduzudodu_directive_question_less_1");
    EXPECT_THAT(getWording(more, "en").numbers, ElementsAre("25", "15"));
    EXPECT_EQ(getWording(more, "en").clip, "game_zoduzudodu_directive_question_more_2");
}

TEST_F(HidingPlacesTest, RulersThatCannotBeDrawnOrHitAreLeftOut)
{
    for (const char* cells : {"0\t10\t0\t\t\t\t5", "5\t5\t1\t\t\t\t5", "0\t10\t1\t\t\t\t14", "0\t1\t1\t\t\t\t1/0", ""})
        EXPECT_TRUE(draw(1, cells).empty()) << cells;
}
