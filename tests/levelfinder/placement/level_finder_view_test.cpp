/*
 * Runs the placement test inside the launched app and checks where a series of right and wrong
 * answers leads. A child's test is opened first, then a string of plus and minus signs is played
 * while the problems that come up are recorded. The result and the progress are read from the
 * shared manager, so they can be checked after the view is gone. Some tests swap the problem table
 * before they begin, and the last one recomputes the answers of the packaged table.
 */
#include "levelfinder/placement/level_finder_view.h"

#include "engine/services/key_value_store.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "levelfinder/level_finder_manager.h"
#include "levelfinder/placement/placement_art.h"
#include "levelfinder/placement/problem_page.h"
#include "tests/gamekit/played_game.h"

using namespace LevelFinder;

class PlacementTest : public PlayedGame
{
protected:
    PlacementTest() { launch({.language = "en", .consented = true}); }

    static LevelFinderManager* test() { return LevelFinderManager::getInstance(); }
    void begin(const std::string& child)
    {
        // Going home first leaves a test that is still open before the child is changed.
        driver->goHome();
        test()->setUserId(child);
        AppController::getInstance()->setCurrentGameMode(GameModeEnum::levelFinder);
        AppController::getInstance()->startLevelFinder();
        driver->wait(4);
    }
    // The cast is unchecked, so this may be called only while the placement view is the root.
    static const ProblemStruct& problem() { return static_cast<LevelFinderView*>(root())->getPage()->getProblem(); }
    // Level 3, number 2 reads "C2": levels count from 1 here.
    static std::string where() { return char('A' + problem().level - 1) + std::to_string(problem().number); }

    // "+" is a right answer. Gives the problems that were asked.
    std::string answer(const std::string& answers)
    {
        std::string asked;
        for (char each : answers) {
            driver->wait(1.3f);
            // Noted before the answer is given, because answering moves on to another problem.
            asked += where() + " ";
            if (each == '+')
                driver->getSolver().step();
            else
                driver->getSolver().solveWrong();
        }
        return asked;
    }
};

TEST_F(PlacementTest, TheAnswersLeadToALevel)
{
    struct Case {
        std::string answers, asked, result;
    };
    // Two right answers lead up and two wrong ones down. One of each at C brings C3, which
    // decides: "-++" goes on to D, while "+--" ends at C. Going back to a level that was already
    // failed ends the test too, as "--++" does after B.
    for (const Case& each : std::vector<Case>{{"++++++++", "C1 C2 D1 D2 E1 E2 F1 F2 ", "G"},
                                              {"------", "C1 C2 B1 B2 A1 A2 ", "A"},
                                              {"----++", "C1 C2 B1 B2 A1 A2 ", "B"},
                                              {"--++", "C1 C2 B1 B2 ", "C"},
                                              {"+--", "C1 C2 C3 ", "C"},
                                              {"-+++-", "C1 C2 C3 D1 D2 ", "D"},
                                              {"++--", "C1 C2 D1 D2 ", "C"}}) {
        begin(each.answers);
        EXPECT_EQ(answer(each.answers), each.asked);
        driver->see("Level " + each.result + " is just right to start with!");
        EXPECT_TRUE(test()->isComplete());
    }
}

TEST_F(PlacementTest, EachChildGoesOnWhereItLeft)
{
    // Three right answers pass C and solve D1, so this child stops in the middle of level D.
    begin("first");
    answer("+++");
    driver->pressBack();
    KeyValueStore::getInstance()->reload();
    begin("second");
    EXPECT_EQ(where(), "C1");
    begin("first");
    // D2 alone couldn't lead to E1: it takes the D1 answer from before the break as well.
    EXPECT_EQ(answer("+-"), "D2 E1 ") << "the right answer at D1 still counts";
}

TEST_F(PlacementTest, LeavingJustAfterTheLastAnswerKeepsTheEnd)
{
    begin("child");
    answer("--+");
    driver->getSolver().step();
    // The press of the back key has to fall between the last answer and the end of the game, or
    // the test would prove nothing.
    ASSERT_FALSE(driver->getSolver().isOver());
    driver->pressBack();
    KeyValueStore::getInstance()->reload();
    EXPECT_TRUE(test()->isComplete());
    EXPECT_EQ(test()->getResultLevelName(), "C");
}

TEST_F(PlacementTest, ShortRowsAreSkippedAndWithoutAProblemTheTestIsLeft)
{
    // One row with too few fields and one empty line leave no problem to ask, so starting has to
    // lead out of the game again without a result.
    replace("LevelFinder/Problems/placement_test.tsv", "3\tshort\t1\n\n");
    begin("child");
    EXPECT_FALSE(AppController::getInstance()->getIsInGame());
    EXPECT_FALSE(test()->isComplete());
}

TEST_F(PlacementTest, AProblemThatIsNotScoredCountsNothing)
{
    // The last column decides whether a row is scored, in either spelling of upper and lower case.
    // If the second answer counted, C would have two right ones, which otherwise lead up to D.
    replace("LevelFinder/Problems/placement_test.tsv", "3\t\t1\tkeypad\ttenframe\t\t4\t\t4\tTrue\n"
                                                       "3\t\t2\tkeypad\ttenframe\t\t5\t\t5\tFALSE\n");
    begin("child");
    answer("++");
    EXPECT_EQ(test()->getResultLevelName(), "C");
}

TEST_F(PlacementTest, DotsStandInTheMiddleBelowTheirNumber)
{
    for (int count : {1, 3, 7}) {
        Node* block = createDots(count, 40);
        // A row holds at most five dots, so for 7 the right end of the first row is child 4, and
        // for 3 it is child 2. The middle between both ends must be the middle of the block.
        float right = block->getChildren()[size_t(std::min(count, 5) - 1)]->getPositionX();
        EXPECT_EQ((block->getChildren()[0]->getPositionX() + right) / 2, block->getContentSize().width / 2) << count;
    }
}

// Works the answer out from the problem's data alone, so that it can be held against the answer
// column.
static int findAnswer(const ProblemStruct& problem)
{
    auto read = [](const std::string& list) {
        std::vector<int> numbers;
        for (const std::string& item : VeskUtil::splitWithTrim(list, ',')) numbers.push_back(std::atoi(item.c_str()));
        return numbers;
    };
    if (problem.kind == "compare") return std::ranges::max(read(problem.choices));
    if (problem.kind == "pattern") {
        std::vector<int> row = read(problem.data);
        // The 0 marks the gap, and the step comes from the first two numbers, so the gap must come
        // later: 2, 4, 0, 8 gives 2 + 2 * 2 = 6.
        return row[0] + (row[1] - row[0]) * int(std::ranges::find(row, 0) - row.begin());
    }
    std::vector<std::string> tokens = parseFormula(problem.data);
    // Five tokens are a sum such as 5 - 2 = ?, where sign and number are joined to "-2" and added:
    // 5 + -2 = 3. Otherwise the first number is the answer.
    return std::stoi(tokens[0]) + (tokens.size() == 5 ? std::stoi(tokens[1] + tokens[2]) : 0);
}

TEST_F(PlacementTest, ThePackagedProblemsAreTrue)
{
    ProblemTable table;
    table.loadProblems();
    // The table counts levels from 0. Only the first level asked has a third problem, needed when
    // the first two answers disagree.
    for (int level = 0; level < LevelFinderManager::kHighestResult; ++level)
        EXPECT_EQ(table.getProblemCount(level), level == LevelFinderManager::kFirstLevel ? 3 : 2);
    for (const ProblemStruct& each : table.getProblems()) {
        EXPECT_EQ(std::to_string(findAnswer(each)), each.answer) << each.data;
        EXPECT_NE(getAppText(each.questionKey), each.questionKey);
        // The flag serves as a number: the answer stands exactly once among the choices, or not at
        // all where there are none to choose from.
        EXPECT_EQ(std::ranges::count(VeskUtil::splitWithTrim(each.choices, ','), each.answer), each.multipleChoice);
    }
}
