#include "games/quiz/monster_quiz/monster_quiz_scene.h"

#include <json/value.h>

#include <set>

#include "engine/services/audio_engine.h"
#include "foundation/game_log_generator.h"
#include "foundation/json_text.h"
#include "foundation/vesk_util.h"
#include "gamekit/problems/formula.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"
#include "games/quiz/monster_quiz/problem_rules.h"
#include "games/quiz/monster_quiz/quiz_keypad.h"
#include "tests/gamekit/played_game.h"

using namespace MonsterQuiz;

static const std::string kSheet = problemsFolder + "problemSheet.csv";

struct QuizTest : PlayedGame {
    void startWith(int level, const std::string& rows)
    {
        replace(kSheet, rows);
        driver->startGame("MonsterQuiz", level);
    }
    static Board& board() { return *all<MonsterQuizScene>().at(0)->getBoard(); }
};

struct Kind {
    std::string type;
    int level;            // of a quiz of that type
    std::string moreRows; // that no quiz has, from the third cell on
};

struct QuizLayoutsTest : QuizTest, testing::WithParamInterface<Kind> {
    void SetUp() override
    {
        launch({.size = {2400, 1080}, .dpi = 420, .leftHanded = true});
        std::string head = GetParam().type + "," + std::to_string(GetParam().level) + ",", rows;
        std::set<std::string> layouts;
        for (const auto& row : VeskUtil::readCSV(Files::getInstance()->getString(kSheet)))
            if (row[0] == GetParam().type && layouts.insert(row[2]).second)
                rows += head + '"' + join({row.begin() + 2, row.end()}, "\",\"") + "\"\n";
        for (const auto& row : getItems(GetParam().moreRows, ';')) rows += head + row + "\n";
        forgetMissing();
        startWith(GetParam().level, rows);
    }
    void TearDown() override
    {
        eachMissing([](const std::string& kind, const std::string& name) { ADD_FAILURE() << kind << " " << name; });
    }
};

TEST_P(QuizLayoutsTest, EachTakesItsRightAnswer)
{
    driver->getSolver().solveAll();
    EXPECT_EQ(state().perfectCount, state().totalProblem);
    driver->see("#jar");
}

TEST_P(QuizLayoutsTest, EachShowsTheRightAnswerAfterAWrongOneAndTheMonsterGetsAway)
{
    for (int i = 0; i < state().totalProblem; ++i) {
        ASSERT_TRUE(driver->getSolver().solveWrong());
        SCOPED_TRACE(board().problem.subType);
        driver->wait(1.4f);
        for (Node* node : board().revealNodes) EXPECT_TRUE(node->isVisible());
        for (DragButton* block : board().dragButtonList) EXPECT_TRUE(block->slot);
        for (QuizKeypad* pad : all<QuizKeypad>()) EXPECT_EQ(pad->getAnswer(), board().correctAnswer);
        for (const auto& buttons : {board().pushButtonList, board().checkButtonList})
            for (PushButton* button : buttons) {
                bool isRight =
                    button->value == board().correctAnswer || has(getItems(board().correctAnswer), button->value);
                EXPECT_EQ(button->getOpacity() == 255, isRight);
            }
        EXPECT_EQ(state().problemStates[size_t(i)]->missCount, 1);
        driver->wait(2.5f);
    }
    driver->see("#gem_off");
    EXPECT_FALSE(state().isMonsterCaptured());
}

INSTANTIATE_TEST_SUITE_P(
    Quiz, QuizLayoutsTest,
    testing::Values(
        Kind{"click", 100,
             "figure,shapes,,circle,find_3,;figure,side,,3|4,find_2,;figure,side,,>4,find_2,;figure,side,,<4,find_2,"},
        Kind{"drag", 105, ""}, Kind{"form", 203, ""},
        Kind{"multiple_choice", 210,
             "calculation_sentence,2~5+1~4,,3~9,interval_2,;calculation_sentence,5~9-1~4,,1~8,interval_2,"},
        Kind{"keypad", 303, ""}, Kind{"basic_arithmetics", 404, ""}, Kind{"double_digit", 704, ""}),
    [](const auto& info) { return info.param.type; });

TEST_F(QuizTest, WhereTheNumbersDoNotShowTheWayTheQuestionTellsIt)
{
    launch({.language = "en"});
    startWith(109, "drag,109,multiple,1_?_?,,2_3,,\ndrag,109,multiple,?_2_?,,1_3,,\n");
    driver->see("Order the numbers.");
    driver->getSolver().solve();
    driver->see("Order the numbers from small to big.");
}

TEST_F(QuizTest, WhatComesNextIsAskedOfTheLastNumberAlone)
{
    launch({.language = "en"});
    startWith(308, "keypad,308,multiple,2_4_?,2,6,panel,,\nkeypad,308,multiple,2_?_6,2,4,panel,,\n");
    driver->see("Count by 2\nWhat comes next?");
    driver->getSolver().solve();
    driver->see("Count by 2.\nWhich number is missing?");
}

// The texts are numbered in the order of lists in the layout.
TEST_F(QuizTest, EveryStoryTellsTheNumbersOfItsSum)
{
    launch({.language = "en"});
    for (const auto& row : VeskUtil::readCSV(Files::getInstance()->getString(kSheet))) {
        if (row[0] != "keypad" || (row[2] != "word" && row[2] != "moreless")) continue;
        for (const std::string& item : getItems(row[3])) {
            Problem problem{"keypad", toNumber(row[1]), row[2], item, "", row[5], "", "", ""};
            applyRules(problem, true);
            auto* board = make<Board>();
            board->problem = problem;
            findLayout(problem)->build(*board);
            std::string text;
            for (Node* child : board->getChildren())
                if (auto* label = dynamic_cast<Label*>(child)) text += label->getString();
            auto sum = HalvoGameCommon::splitFormula(getItem(problem.question, 2, '_'));
            for (int number : {sum.left(), sum.right()})
                EXPECT_THAT(text, testing::HasSubstr(std::to_string(number))) << item;
        }
    }
}

static const std::string kTwoChoices = "click,100,compare,larger,\"1,2\",,,\nclick,100,compare,larger,\"3,4\",,,\n";

TEST_F(QuizTest, OnlyTheRightChoiceWearsATick)
{
    launch();
    startWith(100, kTwoChoices);
    driver->getSolver().solveWrong();
    EXPECT_FALSE(Finger::isShown(named("mark")));
    driver->wait(3);
    driver->getSolver().solve();
    EXPECT_TRUE(Finger::isShown(named("mark")));
}

TEST_F(QuizTest, AMissInTheLastProblemEndsTheQuizAtOnce)
{
    launch();
    startWith(404, "basic_arithmetics,404,basic,1+2,,,,\nbasic_arithmetics,404,basic,2+2,,,,\n");
    driver->getSolver().solve();
    EXPECT_FALSE(state().isLastProblem());
    driver->getSolver().solveWrong();
    EXPECT_TRUE(state().isLastProblem()) << "or the others would be lost with the app";
    Json::Value log;
    parseJson(GameLogGenerator::getInstance()->getJsonString(), log); // as it is sent when the app is put away now
    EXPECT_EQ(log.size(), 2u);
}

TEST_F(QuizTest, ATapOnAChoiceThatCantBeSeenYetIsNoAnswer)
{
    launch();
    startWith(100, kTwoChoices);
    driver->getSolver().solve();
    Vec2 choice = at(board().pushButtonList[0]);
    while (board().problem.condition == "1,2" || board().getOpacity() < 255) driver->tap(choice);
    EXPECT_FALSE(board().isJudged());
}

TEST_F(QuizTest, TwoFingersChooseAFigureAsOneDoes)
{
    launch();
    startWith(405, "click,405,figure,side,,3,\"find_2,optioncount_5\",\n");
    driver->wait(3);
    PushButton* figure = board().checkButtonList[0];
    for (int finger : {0, 1}) driver->press(at(figure) + Vec2(20 * float(finger), 0), finger);
    for (int finger : {0, 1}) driver->release(finger);
    EXPECT_TRUE(figure->isChecked());
}

TEST_F(QuizTest, AHandThatRestsOnTheButtonSubmitsNothing)
{
    launch();
    startWith(602, "form,602,make_object,,,12,,\n");
    driver->wait(3);
    driver->tap("#add tens");
    driver->press(at(named("submit")), 1);
    driver->tap("#add ones");
    driver->release(1);
    EXPECT_FALSE(board().isJudged());
    driver->tap("#add ones");
    driver->tap("#submit");
    EXPECT_TRUE(board().isJudged());
    EXPECT_EQ(misses(), 0);
}

TEST_F(QuizTest, TheKeypadDoesntWaitForTheGroupsOfATimesTable)
{
    launch();
    startWith(808, "basic_arithmetics,808,basic,8x2,,,with_object,\nbasic_arithmetics,808,basic,9x2,,,with_object,\n");
    driver->getSolver().solve();
    while (board().problem.question == "8,x,2" || board().getOpacity() < 255) driver->wait(0.05f);
    for (const char* key : {"#key1", "#key8", "#confirm"}) driver->tap(key);
    EXPECT_EQ(board().userAnswer, "18");
}

TEST_F(QuizTest, ConfirmingNothingIsNoAnswer)
{
    launch();
    startWith(404, "basic_arithmetics,404,basic,1+2,,,,\nbasic_arithmetics,404,basic,2+2,,,,\n");
    driver->getSolver().solve();
    Vec2 confirm = at(named("confirm"));
    for (int i = 0; i < 30; ++i) driver->tap(confirm);
    EXPECT_EQ(board().problem.question, "2,+,2");
    EXPECT_FALSE(board().isJudged());
}

TEST_F(QuizTest, OneDigitServesTwoPlaces)
{
    launch();
    startWith(105, "drag,105,block,,,330,,\n");
    driver->getSolver().solveAll();
    EXPECT_EQ(state().perfectCount, 1);
}

TEST_F(QuizTest, TheCopyOfADigitCanBeTakenAtOnce)
{
    launch();
    startWith(105, "drag,105,block,,,330,,\n");
    driver->wait(3);
    Vec2 digit = at(named("tile-3"));
    for (const char* slot : {"slot0", "slot1"}) driver->drag(digit, at(named(slot)), 0.2f);
    for (size_t i : {0, 1}) {
        ASSERT_TRUE(board().slotList[i]->button) << i;
        EXPECT_EQ(board().slotList[i]->button->value, "3");
    }
}

TEST_F(QuizTest, LeavingWhileTheClockTicksEndsTheTickingAndIsNoMiss)
{
    auto getSounding = [] {
        std::set<int> ids;
        for (int id = 0; id < 1000; ++id)
            if (AudioEngine::getInstance()->isPlaying(id)) ids.insert(id);
        return ids;
    };
    launch();
    startWith(105, "drag,105,inequality,1,2,,,\ndrag,105,clock,,,3_30,3_30_6,\n");
    driver->getSolver().solve();
    driver->wait(3);
    std::set<int> ticking = getSounding();
    ASSERT_FALSE(ticking.empty());
    driver->pressBack();
    driver->see("#TitleScene3");
    driver->wait(1);
    for (int id : ticking) EXPECT_FALSE(AudioEngine::getInstance()->isPlaying(id));
    EXPECT_EQ(state().playedCount, 1);
    EXPECT_EQ(state().problemStates[1]->missCount, 0);
}
