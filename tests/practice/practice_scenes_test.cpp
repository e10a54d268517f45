#include <unistd.h>

#include <set>

#include "foundation/format_text.h"
#include "menus/practice/practice_choice_scene.h"
#include "practice/practice_manager.h"
#include "practice/problems/practice_files.h"
#include "practice/regular_practice_scene.h"
#include "practice/subviews/practice_subview_click_grid.h"
#include "practice/subviews/practice_subview_numpad.h"
#include "practice/subviews/practice_subview_quick_facts.h"
#include "practice/subviews/practice_subview_robot.h"
#include "practice/timed_practice_scene.h"
#include "practice/true_false_practice_scene.h"
#include "practice/views/practice_choice_card.h"
#include "practice/views/timed_problem_view.h"
#include "practice/views/true_false_problem_view.h"
#include "tests/gamekit/played_game.h"
#include "users/user_manager_cc.h"

namespace
{

class PracticeTest : public PlayedGame
{
protected:
    Solver& solver() { return driver->getSolver(); }
    static PracticeManager* practice() { return PracticeManager::getInstance(); }
    static bool takesAnswers() { return static_cast<PracticeScene*>(root())->takesAnswers(); }
    float waitForNextProblem()
    {
        float since = driver->getSeconds();
        while (!takesAnswers()) driver->wait(0.05f);
        return driver->getSeconds() - since;
    }
    static bool showsRightAnswer()
    {
        if (auto pads = all<PracticeSubviewNumpad>(); !pads.empty())
            return pads[0]->getAnswer() == practice()->getCurrentProblemUnit().correctAnswer;
        if (auto grids = all<PracticeSubviewClickGrid>(); !grids.empty()) return grids[0]->checkAllcorrect();
        return std::ranges::all_of(all<PracticeChoiceCard>(),
                                   [](auto* card) { return card->isHighlighted() == card->getInfo().isCorrect; });
    }
};

} // namespace

TEST_F(PracticeTest, EveryFormatHasOneTryAndThenTellsTheRightAnswer)
{
    start("practiceProblem_Grade1_fullproblemFormat", 1, 0);
    for (int problem = 0; problem < 32; ++problem) {
        ASSERT_TRUE(solver().solveWrong());
        std::string format = practice()->getCurrentProblemUnit().problemFormat;
        for (auto* pad : all<PracticeSubviewNumpad>()) EXPECT_LT(pad->getChildByTag(5)->getOpacity(), 200);
        driver->wait(0.8f);
        EXPECT_FALSE(showsRightAnswer()) << format << ": the child's own answer has gone";
        driver->wait(0.4f);
        EXPECT_TRUE(showsRightAnswer()) << format;
        driver->wait(1.1f);
        EXPECT_TRUE(showsRightAnswer()) << format;
    }
    driver->see("#skip");
    EXPECT_EQ(practice()->getNumSolved(), 0);
}

TEST_F(PracticeTest, FifteenOfManyProblemsComeInRandomOrder)
{
    std::string problems;
    for (int i = 10; i < 40; ++i)
        problems += (problems.empty() ? "" : ",") +
                    formatText(R"({"Problem_Format": "Keypad Problem: Text", "Correct_Answer": "%d"})", i);
    launch();
    replace(PracticeFiles::kFolder + "practice_count_to_10.json", R"({"Problems": [)" + problems + "]}");
    driver->startGame("practice_count_to_10");
    std::vector<std::string> answers;
    for (int i = 0; i < 15; ++i) {
        waitForNextProblem();
        answers.push_back(practice()->getCurrentProblemUnit().correctAnswer);
        solver().solve();
    }
    driver->see("#skip");
    EXPECT_FALSE(std::ranges::is_sorted(answers));
    EXPECT_EQ(std::set(answers.begin(), answers.end()).size(), 15u);
}

TEST_F(PracticeTest, TheResultShowsTheTrophiesThatAreKept)
{
    start("practice_count_to_10", 1, 0);
    for (int miss = 0; miss < 3; ++miss) solver().solveWrong();
    solver().finish();
    EXPECT_EQ(UserManagerCC::getInstance()->getPracticeUnitData("practice_count_to_10").numTrophy, 2) << "12 of 15";
    driver->tap("#skip");
    driver->see("#hand");
    driver->gone("#trophy2", 0);
    driver->tap("#trophy1");
    driver->tap("#trophy0");
    driver->gone("#PracticeCompleteView");
}

TEST_F(PracticeTest, TrophiesLeftOnTheResultAreInTheListAfterARestart)
{
    Driver::Options device{.home = testing::TempDir() + "davadade-practice-" + std::to_string(getpid())};
    launch(device);
    driver->startGame("Kinder_OAT_various_op_add_20");
    solver().solveAll();
    driver->see("#skip");
    driver->pressBack();
    driver->see("#trophy2");
    driver->pressBack();
    driver->gone("#PracticeCompleteView");

    launch(device);
    Director::getInstance()->pushScene(PracticeChoiceScene::createScene());
    driver->see("#trophies3");
    EXPECT_EQ(UserManagerCC::getInstance()->getNumTrophy(), 3);
    driver = nullptr;
    std::filesystem::remove_all(device.home);
}

TEST_F(PracticeTest, AQuizCountsFromItsLastAnswerOnThoughNotAllWasRight)
{
    struct Case {
        const char* quiz;
        int misses, solves, trophies;
    };
    for (auto [quiz, misses, solves, trophies] :
         {Case{"practice_count_to_10", 1, 14, 3}, {"TrueFalseSetF4", 3, 0, 1}}) {
        start(quiz, 1, 0);
        for (int miss = 0; miss < misses; ++miss) solver().solveWrong();
        for (int solve = 0; solve < solves; ++solve) solver().solve();
        auto countTrophies = [&] { return UserManagerCC::getInstance()->getPracticeUnitData(quiz).numTrophy; };
        EXPECT_EQ(countTrophies(), 0);
        driver->background();
        EXPECT_EQ(countTrophies(), trophies) << quiz;
        driver->foreground();
        driver->see("#skip", 15);
    }
}

TEST_F(PracticeTest, EveryButtonOfTheDevelopersMenuStartsSomethingToSolve)
{
    std::vector<std::string> buttons = {"Practice Problem (Normal Mode)", "#allFormats"};
    for (auto [title, count] : {std::pair{"day: %d", 12}, {"TF: %d", 8}, {"Timed %d", 6}})
        for (int n = 1; n <= count; ++n) buttons.push_back(formatText(title, n));
    for (char level : std::string("ABCDE")) buttons.push_back(formatText("Level Test (%c)", level));

    start("timed_set01", 1, 0);
    driver->openScene("VeskPracticeScene");
    for (const std::string& button : buttons) {
        SCOPED_TRACE(button);
        driver->tap(button);
        driver->wait(2);
        solver().solve();
        EXPECT_GE(state().getTotalProblem(), 10);
        AppController::getInstance()->handleGameQuit();
        driver->wait(2);
    }
}

TEST_F(PracticeTest, AMissingFileEndsAtOnce)
{
    for (std::string kind : {"RegularPractice", "TimedPractice", "TrueFalsePractice"}) {
        start("timed_set01", 1, 0);
        driver->goHome();
        AppController::getInstance()->setCurrentGameMode(GameModeEnum::practiceChoice);
        AppController::getInstance()->startPractice("nowhere", kind);
        driver->see("#skip");
    }
}

TEST_F(PracticeTest, TheRobotTakesItsTimeToMendAndBreaksDownAtTheThirdMiss)
{
    start("TrueFalseSetF4", 1, 0);
    waitForNextProblem();
    auto answer = [&](bool ofTrueStatement, bool rightly) {
        while (all<TrueFalseProblemView>()[0]->isTrue() != ofTrueStatement) {
            solver().solve();
            waitForNextProblem();
        }
        driver->tap(ofTrueStatement == rightly ? "#true" : "#false");
        return waitForNextProblem();
    };
    EXPECT_NEAR(answer(true, true), 1.3, 0.25);
    EXPECT_NEAR(answer(false, true), 6.3, 0.25);
    EXPECT_NEAR(answer(true, false), 2, 0.25);
    EXPECT_NEAR(answer(false, false), 7, 0.25);
    EXPECT_EQ(all<PracticeSubviewRobot>()[0]->getGauge(), 1);
    solver().solveWrong();
    driver->see("#skip", 12);
    EXPECT_LT(practice()->getNumSolved(), 12);
}

TEST_F(PracticeTest, AMissedFactComesBackAtTheEnd)
{
    start("timed_set04", 1, 0);
    waitForNextProblem();
    auto getAnswer = [] { return all<TimedProblemView>()[0]->getCurrentRow()->getAnswer(); };
    int missed = getAnswer();
    solver().solveWrong();
    for (int fact = 0; fact < 14; ++fact) solver().solve();
    waitForNextProblem();
    EXPECT_EQ(all<PracticeSubviewQuickFacts>().size(), 4u);
    EXPECT_EQ(getAnswer(), missed);
    solver().solveWrong();
    auto labels = Finger::findAll<Label>(all<TimedProblemView>()[0]->getCurrentRow());
    EXPECT_EQ(labels.at(0)->getString(), std::to_string(missed)) << "told at the second miss";
    solver().solveAll();
    EXPECT_EQ(practice()->getNumSolved(), 15);
}

TEST_F(PracticeTest, TheClockRunsAMinuteFromTheFirstFactAndNotInTheBackground)
{
    start("timed_set01", 1, 0);
    driver->background();
    driver->foreground();
    waitForNextProblem();
    driver->see("0:59", 0.5);
    driver->background();
    driver->wait(100);
    driver->foreground();
    driver->wait(58);
    driver->pressBack();
    EXPECT_FALSE(solver().isOver());
    driver->wait(3);
    EXPECT_TRUE(solver().isOver());
    driver->background();
    driver->foreground();
    driver->tap("#skip"); // the question about leaving has gone
    driver->see("#trophy0");
}
