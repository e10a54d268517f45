#include "gamekit/input/number_keypad.h"

#include "gamekit/earlier/answer_number_pad.h"
#include "gamekit/earlier/answer_number_pad_practice.h"
#include "gamekit/input/answer_number_pad_level_test.h"
#include "tests/gamekit/input/answer_pads.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;

class NumberKeypadTest : public AnswerPads
{
protected:
    static constexpr int kDelete = NumberKeypad::kDeleteKey, kConfirm = NumberKeypad::kConfirmKey;

    void press(NumberKeypad* pad, std::initializer_list<int> keys)
    {
        for (int key : keys) tap(pad->getChildByTag(key));
    }
};

TEST_F(NumberKeypadTest, TakesUpToFourDigits)
{
    const struct {
        std::initializer_list<int> keys;
        const char* shown;
    } cases[] = {
        {{7}, "7"},
        {{1, 2, 3, 4, 5}, "1234"},
        {{0, 0}, "0"},
        {{0, 0, 7}, "7"},
        {{1, 0, 0}, "100"},
        {{4, 2, kDelete}, ""},
        {{4, 2, kDelete, 9}, "9"},
    };
    auto* pad = show(HalvoNumberPad::create());
    for (auto& [keys, shown] : cases) {
        pad->clear();
        press(pad, keys);
        EXPECT_EQ(pad->getAnswer(), shown);
    }
    press(pad, {kConfirm});
    EXPECT_THAT(answers, ElementsAre("9"));
}

TEST_F(NumberKeypadTest, HandsNothingOverTwiceOrEmpty)
{
    auto* pad = show(HalvoNumberPad::create());
    press(pad, {kConfirm, 5, kConfirm, kConfirm});
    EXPECT_THAT(answers, ElementsAre("5"));

    // Cleared while it is disabled, as games do between two problems.
    press(pad, {6});
    pad->setEnabled(false);
    press(pad, {7, kConfirm});
    pad->clear();
    press(pad, {kConfirm});
    EXPECT_THAT(answers, ElementsAre("5"));
}

TEST_F(NumberKeypadTest, KeepsTheEntryWhileDisabledAndLooksSo)
{
    auto* pad = show(HalvoNumberPad::create());
    press(pad, {6});
    pad->setEnabled(false);
    pad->setEnabled(false);
    for (int key : {1, kConfirm}) EXPECT_LT(pad->getChildByTag(key)->getOpacity(), 200);
    pad->setEnabled(true);
    for (int key : {1, kConfirm}) EXPECT_EQ(pad->getChildByTag(key)->getOpacity(), 255);
    press(pad, {1, kConfirm});
    EXPECT_THAT(answers, ElementsAre("61"));
}

TEST_F(NumberKeypadTest, AnswersTheGamesResponderWithoutACallback)
{
    struct : GameControllerResponder {
        void onAnswerEntered(std::string& answer) override { heard = answer; }
        std::string heard;
    } responder;
    auto* pad = show(HalvoNumberPad::create());
    pad->_answerCallback = nullptr;
    auto* appsResponder = std::exchange(GameController::getInstance()->responder, &responder);
    press(pad, {3, kConfirm});
    GameController::getInstance()->responder = appsResponder;
    EXPECT_EQ(responder.heard, "3");
}

TEST_F(NumberKeypadTest, MayBeTakenAwayByItsOwner)
{
    auto* pad = show(HalvoNumberPad::create());
    pad->_answerCallback = [&](const std::string&) {
        pad->_answerCallback = nullptr;
        pad->removeFromParent();
    };
    press(pad, {3, kConfirm});
    EXPECT_EQ(scene->getChildrenCount(), 0);
}

TEST_F(NumberKeypadTest, TutorialLeadsThroughTheAnswer)
{
    auto* pad = show(HalvoNumberPad::create(), 10);
    pad->runTutorial(addMask());
    for (int key : {5, 1, 1, 0, 9, kConfirm}) press(pad, {key});
    EXPECT_THAT(answers, ElementsAre("10"));
}

TEST_F(NumberKeypadTest, HasSeveralLooks)
{
    GameController::getInstance()->playAreaSize = {2048, 1440};
    Ref<NumberKeypad> pads[] = {AnswerNumberPad::create(true), AnswerNumberPad::create(false),
                                AnswerNumberPadLevelTest::create(), AnswerNumberPadPractice::create()};
    for (NumberKeypad* pad : pads) {
        show(pad);
        press(pad, {4, 2, kConfirm});
        EXPECT_EQ(pad->getAnswer(), "42");
        pad->removeFromParent();
    }
    EXPECT_THAT(answers, ElementsAre("42", "42", "42", "42"));
}

TEST_F(NumberKeypadTest, FollowsOtherRules)
{
    const struct {
        NumberKeypad::Rules rules;
        std::vector<int> keys;
        std::vector<std::string> answers;
    } cases[] = {
        {{.mostDigits = 6}, {1, 2, 3, 4, 5, 6, 7}, {"123456"}},
        {{.mostDigits = 3, .deletesOneDigit = true}, {1, 2, 3, 4, kDelete, 9}, {"129"}},
        {{.deletesOneDigit = true}, {1, kDelete}, {}},
        {{.keepsLeadingZeros = true}, {0, 0, 7}, {"007"}},
    };
    auto* pad = show(HalvoNumberPad::create());
    for (auto& each : cases) {
        answers.clear();
        pad->setRules(each.rules);
        for (int key : each.keys) press(pad, {key});
        press(pad, {kConfirm});
        EXPECT_EQ(answers, each.answers);
    }
}
