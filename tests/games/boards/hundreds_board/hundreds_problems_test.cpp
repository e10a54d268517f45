#include "games/boards/hundreds_board/hundreds_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::HundredsBoard;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

class HundredsProblemsTest : public GameFiles
{
protected:
    // Cells: level, limit, problem, kind, amount, base, option
    std::vector<int> drawAnswers(std::string rows)
    {
        std::ranges::replace(rows, '|', '\t');
        packSheet(rows);
        std::vector<int> answers;
        for (const Problem& problem : drawLevel(1).problems) answers.push_back(problem.answer);
        return answers;
    }
};

TEST_F(HundredsProblemsTest, EveryKindHasItsAnswer)
{
    EXPECT_THAT(drawAnswers("1|||find||37\n1|||before||40\n1|||after||59\n1|||between||37\n1|||less|20|54\n"
                            "1|||tiedmore|10\n1|||tiedless|3\n1|||more|2|98\n"),
                ElementsAre(37, 39, 60, 37, 34, 44, 41, 100));
}

TEST_F(HundredsProblemsTest, DrawnAnswersAreOpenTilesAndNew)
{
    for (int run = 0; run < 20; ++run) {
        EXPECT_THAT(drawAnswers("1|30||find||1~100|10\n1|||find||1~100|10\n1|||find||1~100|10\n"),
                    UnorderedElementsAre(10, 20, 30));
        EXPECT_THAT(drawAnswers("1|||between||1,2,100\n1|||before||1,8\n1|||find||9~10|excl10\n1|||find||11~19|5\n"),
                    ElementsAre(2, 7, 9, 15));
    }
}

TEST_F(HundredsProblemsTest, AChainBeginsWhereItCanEndOnTheBoard)
{
    for (int run = 0; run < 20; ++run)
        EXPECT_THAT(drawAnswers("1|||find||80~99\n1|||tiedmore|10\n1|||tiedmore|10\n"), ElementsAre(80, 90, 100));
}

TEST_F(HundredsProblemsTest, WhatCannotBeAskedIsLeftOut)
{
    EXPECT_THAT(drawAnswers("1|||tiedmore|1\n1|||find\n1|||less||5\n1|||twice||5\n1|||after||4\n"), ElementsAre(5));
    EXPECT_THAT(drawAnswers("1|ten||find||5\n"), ElementsAre(5)) << "a limit that is no number";
}

TEST(HundredsSentence, HasItsNumbersInTheOrderOfTheLanguage)
{
    EXPECT_THAT(getSentenceNumbers({Question::more, 34, 10, 44}, "en"), ElementsAre(10, 34));
    EXPECT_THAT(getSentenceNumbers({Question::less, 34, 10, 24}, "ko"), ElementsAre(34, 10));
    EXPECT_THAT(getSentenceNumbers({Question::between, 7, 0, 7}, "ja"), ElementsAre(6, 8));
    EXPECT_THAT(getSentenceNumbers({Question::before, 7, 0, 6}, "en"), ElementsAre(7));
}
