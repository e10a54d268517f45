#include <sstream>

#include "app/game_manager_cc.h"
#include "engine/widgets/widget.h"
#include "gamekit/speech/spoken_texts.h"
#include "games/words/word_windows/mcwp_problem_bank.h"
#include "games/words/word_windows/mcwp_scene.h"
#include "games/words/word_windows/window_layout.h"
#include "games/words/word_windows/wording.h"
#include "tests/gamekit/played_game.h"

namespace MultipleChoiceWP
{

using testing::ElementsAre;
using testing::UnorderedElementsAre;

struct WordWindows : PlayedGame {
    static std::vector<Problem> getLevel(int level)
    {
        return readProblems(MCWP_ProblemBank().generateParameters(level));
    }

    void play(int type, const std::vector<int>& counts, int answer, const std::string& equation = "7 - 3")
    {
        launch();
        std::string objects;
        for (int count : counts)
            objects +=
                std::string(objects.empty() ? "" : ",") + R"({"name": "cat", "value": )" + std::to_string(count) + "}";
        replace("MultipleChoice_WP/MCWP.9.json",
                R"({"problems": [{"question": "how_many_left", "equation": ")" + equation + R"(", "problem_type": )" +
                    std::to_string(type) + R"(, "correct_answer": )" + std::to_string(answer) +
                    R"(, "descriptions": ["count", "count", "count"], "objects": [)" + objects + "]}]}");
        driver->startGame("WordWindows", 9);
        driver->wait(2);
        windows = all<MCWPScene>()[0]->getWindows();
    }
    void tapWindow(size_t index, float seconds = 1)
    {
        driver->tap(at(windows[index]));
        driver->wait(seconds);
    }
    long countClear(size_t index)
    {
        return std::ranges::count_if(windows[index]->getThings(),
                                     [](Sprite* thing) { return thing->isVisible() && thing->getOpacity() > 100; });
    }
    static bool shows(const std::string& text)
    {
        return std::ranges::any_of(all<Label>(), [&](Label* label) { return label->getString() == text; });
    }

    std::vector<QuestionCard*> windows;
};

// What its sentences come to.
static int workOut(const Problem& problem)
{
    int first = problem.windows[0].value, last = problem.windows.back().value, sum = 0;
    if (problem.question == "which_more") return first == last ? -1 : std::max(first, last);
    if (problem.question == "which_fewer") return first == last ? -1 : std::min(first, last);
    if (problem.question == "difference") return std::abs(first - last);
    if (problem.question == "how_many_more" || problem.question == "how_many_more_left") return first - last;
    if (problem.question == "how_many_fewer" || problem.question == "how_many_more_right") return last - first;
    for (size_t i = 0; i < problem.windows.size(); ++i)
        sum += problem.windows[i].value * (problem.descriptions[i].ends_with("gone") ? -1 : 1);
    return sum;
}

TEST_F(WordWindows, QuestionsAreHeardWithoutANetwork)
{
    for (const char* language : {"zh-Hans", "ko", "ja"}) { // English has clips of its own
        launch({.language = language});
        Wording wording(language);
        for (int level = 1; level <= 9; ++level)
            for (const Problem& problem : getLevel(level))
                EXPECT_FALSE(HalvoGameCommon::getTextClips(wording.getQuestion(problem)).empty())
                    << wording.getQuestion(problem);
    }
}

TEST_F(WordWindows, AnswersAndHintsAgreeWithTheStories)
{
    launch();
    for (int level = 1; level <= 9; ++level)
        for (const Problem& problem : getLevel(level)) {
            SCOPED_TRACE(std::to_string(level) + ": " + problem.equation);
            EXPECT_EQ(problem.correctAnswer, workOut(problem));
            EXPECT_TRUE(!problem.takesFromTwenty() || problem.windows[0].value == 20);
            EXPECT_EQ(std::ranges::count(problem.drawOptions(level), true, &MQMC_objectInfo::isCorrect), 1);
            if (level <= 2) continue;
            std::istringstream hint(problem.getHints()[1]);
            int sum = 0, number = 0;
            hint >> sum;
            for (char sign = 0; hint >> sign >> number && sign != '=';) sum += sign == '+' ? number : -number;
            EXPECT_EQ(sum, problem.correctAnswer);
        }
}

TEST_F(WordWindows, EveryQuestionIsWrittenAndInEnglishRecorded)
{
    launch();
    for (std::string language : {"en", "ja", "ko", "zh-Hans"}) {
        Wording wording(language);
        for (int level = 1; level <= 9; ++level)
            for (const Problem& problem : getLevel(level)) {
                std::string question = wording.getQuestion(problem);
                EXPECT_NE(question, "") << problem.question;
                for (size_t i = 0; i < problem.windows.size(); ++i)
                    EXPECT_EQ(wording.getDescription(problem, i).find(std::to_string(problem.windows[i].value)) ==
                                  std::string::npos,
                              level == 1);
                if (language != "en") continue;
                EXPECT_FALSE(getQuestionClips(question).empty()) << question;
                for (const std::string& clip : getQuestionClips(question))
                    EXPECT_TRUE(Files::getInstance()->exists(clip)) << clip;
            }
    }
}

TEST_F(WordWindows, GamesWithSentencesAreNotOfferedInALanguageThatHasNone)
{
    launch({.language = "fr"});
    for (const char* game : {"WordWindows", "WordToEquation", "MoneyGame"})
        EXPECT_FALSE(GameManagerCC::shared()->getGameInfo(game)->canPlay()) << game;
    EXPECT_TRUE(GameManagerCC::shared()->getGameInfo("VazoZirizu")->canPlay());
}

TEST(WordWindowsRules, QuestionsAreCutIntoPhrases)
{
    std::string in = "MultipleChoice_WP/sound/";
    EXPECT_THAT(getQuestionClips("How many fewer dogs than cats?"),
                ElementsAre(in + "how many.mp3", in + "fewer.mp3", in + "dogs.mp3", in + "than.mp3", in + "cats.mp3"));
    EXPECT_THAT(getQuestionClips("How many remain?"), ElementsAre(in + "how many remain.mp3"));
    EXPECT_THAT(getQuestionClips("How many bigger dogs than cats?"), ElementsAre());
}

TEST(WordWindowsRules, OptionsStayBetweenZeroAndTwenty)
{
    auto draw = [](int type, int answer) {
        std::vector<int> values;
        for (auto& option : Problem{type, answer, "", "", {}, {{1, "cat", "pet"}}}.drawOptions(1))
            values.push_back(option.value);
        return values;
    };
    EXPECT_THAT(draw(3, 0), UnorderedElementsAre(0, 1, 2, 3));
    EXPECT_THAT(draw(1, 20), UnorderedElementsAre(18, 19, 20));
    EXPECT_THAT(draw(3, 40), ElementsAre(40));
}

TEST(WordWindowsRules, AWindowHasAPlaceForEachThing)
{
    for (int count = 0; count <= 20; ++count) EXPECT_EQ(int(getGridOffsets(count).size()), count);
}

TEST_F(WordWindows, MixedLevelsAddThreeTimesAndThenTakeAway)
{
    launch();
    std::vector<int> types;
    for (const Problem& problem : chooseProblems(MCWP_ProblemBank().generateParameters(4)))
        types.push_back(problem.type);
    EXPECT_THAT(types, ElementsAre(3, 3, 3, 4, 4));
}

TEST_F(WordWindows, LinkedWindowsOpenInOrderAndTakeFromTheFirst)
{
    play(5, {20, 6, 2}, 12);
    tapWindow(1);
    EXPECT_TRUE(windows[1]->isClosed());
    tapWindow(0);
    tapWindow(2);
    EXPECT_TRUE(windows[2]->isClosed());
    tapWindow(1);
    EXPECT_EQ(countClear(0), 14);
    tapWindow(2);
    EXPECT_EQ(countClear(0), 12);
    tapWindow(0);
    EXPECT_TRUE(windows[1]->isClosed() && windows[2]->isClosed());
    EXPECT_EQ(countClear(0), 20);
    for (size_t i : {0, 1, 2}) tapWindow(i);
    EXPECT_EQ(countClear(1), 6);
    EXPECT_EQ(countClear(2), 2);
}

TEST_F(WordWindows, WhatHasGoneIsTakenFromTheFirstWindowInAnyOrder)
{
    play(9, {10, 3, 8}, 5, "10 + 3 - 8");
    for (size_t i : {2, 1, 0}) tapWindow(i);
    EXPECT_EQ(countClear(0), 2);
    EXPECT_EQ(countClear(1), 3);
    tapWindow(2);
    EXPECT_EQ(countClear(0), 10);
    EXPECT_FALSE(windows[0]->isClosed() || windows[1]->isClosed());
}

TEST_F(WordWindows, FewThingsAreLargeAndAlikeInBothWindows)
{
    play(3, {1, 4}, 5);
    Rect single = windows[0]->getThings()[0]->getBoundingBox(), last = windows[1]->getThings()[3]->getBoundingBox();
    EXPECT_GT(single.size.width, 150);
    EXPECT_NEAR(single.size.width, last.size.width, 0.1);
    EXPECT_LT(last.maxX(), windows[1]->getContentSize().width);
}

TEST_F(WordWindows, QuickTapsLeaveAShutterInItsPlace)
{
    play(10, {2, -1, 5}, 3);
    Label* caption = Finger::findAll<Label>(windows[0])[0];
    float closed = at(caption).y;
    for (int i = 0; i < 4; ++i) tapWindow(0, 0.2f);
    driver->wait(1);
    EXPECT_NEAR(at(caption).y, closed, 0.5);
}

TEST_F(WordWindows, ACardThatSlidesPastAFingerIsNotChosen)
{
    start("WordWindows", 1, 0);
    driver->getSolver().solve();
    for (int i = 0; i < 100; ++i) {
        driver->press({100, 157});
        driver->release();
    }
    driver->wait(2);
    EXPECT_EQ(state().problemStates[1]->missCount, 0);
    EXPECT_FALSE(state().problemStates[1]->solved);
}

TEST_F(WordWindows, TwoFingersOpenAWindowAsOneDoes)
{
    play(10, {2, -1, 5}, 3);
    for (int finger : {0, 1}) driver->press(at(windows[0]) + Vec2(40 * float(finger), 0), finger);
    for (int finger : {0, 1}) driver->release(finger);
    driver->wait(1);
    EXPECT_FALSE(windows[0]->isClosed());
}

TEST_F(WordWindows, HintsHideWrongCardsThatCannotBeChosenThen)
{
    play(1, {3}, 3);
    auto cards = all<OptionCard>();
    for (int i = 0; i < 3; ++i) AppController::getInstance()->showHint();
    EXPECT_EQ(all<OptionCard>().size(), 1u);
    for (OptionCard* card : cards)
        if (!card->isCorrect()) driver->tap(at(card));
    driver->wait(1);
    EXPECT_EQ(misses(), 0);
}

TEST_F(WordWindows, HintsShowTheEquationAndThenItsAnswer)
{
    play(4, {7, 3}, 4);
    auto* app = AppController::getInstance();
    EXPECT_FALSE(app->showHint()) << "a short tap sees nothing, and costs nothing";
    app->hideHint();
    driver->wait(0.5);
    for (const char* hint : {"7 - 3 = ?", "7 - 3 = 4", "7 - 3 = 4"}) {
        app->showHint();
        driver->wait(0.5);
        EXPECT_TRUE(app->showHint());
        EXPECT_TRUE(shows(hint)) << hint;
        app->hideHint();
        driver->wait(0.5);
        EXPECT_FALSE(shows(hint));
    }
}

TEST_F(WordWindows, AHandPointsAtTheFirstWindowUntilItIsTouched)
{
    start("WordWindows", 1, 4);
    EXPECT_TRUE(named("tutorialHand"));
    driver->tap(at(all<QuestionCard>()[0]));
    EXPECT_FALSE(named("tutorialHand"));
}

TEST_F(WordWindows, OnAPhoneSmallButtonsTakeAFingerThatLandsBesideThem)
{
    constexpr float kTwoMillimeters = 55;
    launch({.size = {1280, 720}, .dpi = 320});
    driver->startGame("WordWindows", 9);
    driver->wait(2);
    for (const char* name : {"speaker", "hint"}) {
        auto* button = dynamic_cast<Widget*>(Finger::findNamed(Director::getInstance()->getRunningScene(), name));
        ASSERT_TRUE(button) << name;
        EXPECT_TRUE(button->hitTest(at(button) - Vec2(kTwoMillimeters, 0))) << name;
    }
}

} // namespace MultipleChoiceWP
