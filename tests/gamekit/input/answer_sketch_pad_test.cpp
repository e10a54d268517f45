#include "gamekit/input/answer_sketch_pad.h"

#include <chrono>
#include <thread>

#include "engine/base/background_work.h"
#include "gamekit/input/halvo_pad_number_card.h"
#include "tests/gamekit/input/answer_pads.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;
using testing::IsEmpty;

class AnswerSketchPadTest : public AnswerPads
{
protected:
    void SetUp() override
    {
        AnswerPads::SetUp();
        pad = show(AnswerSketchPad::create());
    }

    static constexpr Vec2 kClear{200, 1200}, kCheck{700, 1200};
    static Vec2 getCard(int digit) { return {124 + 194 * float(digit % 5), digit < 5 ? 1328.f : 1134.f}; }

    void write(std::initializer_list<Vec2> points)
    {
        press(*points.begin());
        for (Vec2 point : points) moveTo(point, 8);
        lift();
        finishReading();
    }
    void finishReading()
    {
        while (BackgroundWork::getCount() > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
        frame();
    }
    void writeOne(float x) { write({{x, 700}, {x, 300}}); }
    void writeSeven(float x) { write({{x, 700}, {x + 220, 705}, {x + 90, 300}}); }

    void drop(int digit, Vec2 place)
    {
        press(getCard(digit));
        moveTo(place, 10);
        lift();
    }

    AnswerSketchPad* pad = nullptr;
};

TEST_F(AnswerSketchPadTest, HandsOverWhatWasReadAndBeginsAnew)
{
    writeSeven(200);
    EXPECT_EQ(pad->getAnswer(), "7");
    writeOne(600);
    EXPECT_EQ(pad->getAnswer(), "71");
    Screen::tap(kCheck);
    writeOne(300);
    Screen::tap(kCheck);
    EXPECT_THAT(answers, ElementsAre("71", "1"));
}

TEST_F(AnswerSketchPadTest, TakesNothingForAnAnswerThatIsNoDigit)
{
    Screen::tap({500, 500});
    frame();
    writeSeven(200);
    Screen::tap({700, 500});
    frame();
    EXPECT_EQ(pad->getAnswer(), "7");

    Screen::tap(kClear);
    write({{200, 500}, {700, 510}});
    EXPECT_EQ(pad->getAnswer(), "");
    Screen::tap(kCheck); // wipes it
    EXPECT_THAT(answers, IsEmpty());
    drop(4, {266, 508});
    drop(2, {757, 508});
    EXPECT_THAT(answers, ElementsAre("42"));
}

TEST_F(AnswerSketchPadTest, WritesWithTheFingerThatMoves)
{
    press({900, 100}, 1); // a hand resting
    press({500, 700}, 2);
    press({800, 50}, 4);
    moveTo({500, 500}, 4, 2);
    press({100, 100}, 3);
    report({130, 160}, 3);
    report({904, 110}, 1);
    moveTo({500, 300}, 4, 2);
    lift(2);
    report({700, 400}, 1); // the hand goes on to the next digit
    write({{5000, 5000}});
    EXPECT_EQ(pad->getAnswer(), "1");
}

TEST_F(AnswerSketchPadTest, TakesDigitsThatReachBeyondTheField)
{
    write({{300, 1010}, {300, -20}});
    write({{600, 1010}, {1100, 1005}, {700, 100}});
    EXPECT_EQ(pad->getAnswer(), "17");
}

TEST_F(AnswerSketchPadTest, CardsMakeTheAnswerInAnyOrder)
{
    drop(2, {757, 508});
    drop(7, {100, 1000}); // beside the slots
    drop(9, {266, 508});
    EXPECT_THAT(answers, ElementsAre("92"));
    drop(4, {266, 508}); // in place of the 9
    EXPECT_THAT(answers, ElementsAre("92", "42"));
}

TEST_F(AnswerSketchPadTest, ItsCardsLookFaintWhileItTakesNothing)
{
    auto getOpacity = [this] { return pad->getChildByName("padCard4")->getOpacity(); };
    pad->setEnabled(false);
    EXPECT_LT(getOpacity(), 200);
    drop(4, {266, 508});
    writeOne(300);
    pad->setEnabled(true);
    EXPECT_EQ(getOpacity(), 255);
    drop(2, {757, 508});
    EXPECT_THAT(answers, IsEmpty());
}

TEST_F(AnswerSketchPadTest, ACardPassesOverASlotOnItsWayToAnother)
{
    auto take = [this](Vec2 grip, std::initializer_list<Vec2> way) {
        press(grip);
        for (Vec2 point : way) moveTo(point, 30);
        lift();
    };
    drop(1, {266, 508});
    take(getCard(5) + Vec2(-84, -82), {{757, 508}});
    EXPECT_THAT(answers, ElementsAre("15"));
    take(getCard(9) + Vec2(84, -82), {{266, 508}});
    EXPECT_THAT(answers, ElementsAre("15", "95"));
    take(getCard(3), {{757, 508}, getCard(3)}); // and back
    take(getCard(4), {{757, 508}, {757, 100}}); // beyond the slot
    EXPECT_THAT(answers, ElementsAre("15", "95", "94"));
}

TEST_F(AnswerSketchPadTest, ASecondHandTakesItsCardWhileTheFirstStillRestsOnItsSlot)
{
    press(getCard(4), 1);
    press(getCard(9), 2); // too early
    lift(2);
    moveTo({266, 508}, 10, 1);
    press(getCard(2), 2);
    moveTo({757, 508}, 5, 2);
    lift(1);
    moveTo({757, 500}, 5, 2);
    press(getCard(9), 1);
    EXPECT_THAT(answers, IsEmpty()) << "the last digit may still be taken back";
    lift(2);
    EXPECT_THAT(answers, ElementsAre("42"));
}

TEST_F(AnswerSketchPadTest, ASecondHandMayPinchItsCardAndTouchTheNext)
{
    press(getCard(4), 1);
    moveTo({266, 508}, 10, 1);
    press(getCard(2), 2);
    press(getCard(3), 3);
    for (int finger : {2, 3}) moveTo({757, 508}, 5, finger);
    for (int finger : {1, 2, 3}) lift(finger);
    EXPECT_THAT(answers, ElementsAre("42"));
}

TEST_F(AnswerSketchPadTest, AHandThatRestsOnTheCardsMayShift)
{
    press(getCard(4), 1);
    moveTo({266, 508}, 10, 1);
    press(getCard(0), 3);
    moveTo(getCard(0) + Vec2(60, 0), 10, 3);
    lift(1);
    press(getCard(2), 1);
    moveTo({757, 508}, 10, 1);
    lift(1);
    EXPECT_THAT(answers, ElementsAre("42"));
}

TEST_F(AnswerSketchPadTest, AHandThatComesToRestOnTheCardsTakesNone)
{
    press(getCard(4), 1);
    moveTo({757, 600}, 20, 1); // in a curve over the other slot
    press(getCard(0), 2);
    moveTo({266, 508}, 20, 1);
    lift(1);
    drop(2, {757, 508});
    EXPECT_THAT(answers, ElementsAre("42"));
}

TEST_F(AnswerSketchPadTest, TheHintStaysWhileTheChildWrites)
{
    auto countHints = [this] {
        return std::ranges::count_if(pad->getChildren(), [](auto& child) {
            return dynamic_cast<HalvoPadNumberCard*>(child.get()) && child->isVisible() && child->getOpacity() < 255;
        });
    };
    pad->showHint();
    writeOne(500);
    EXPECT_EQ(countHints(), 2);
    pad->hideHint();
    EXPECT_EQ(countHints(), 0);
}

TEST_F(AnswerSketchPadTest, HasRoomForFourSlots)
{
    pad->setCorrectAnswer(1024);
    for (int i = 0; i < 4; ++i) drop(i, {143.5f + 245.7f * float(i), 508});
    EXPECT_THAT(answers, ElementsAre("0123"));
}

TEST_F(AnswerSketchPadTest, TakesNoTouchWhileDisabledAndNoneBesideIt)
{
    int beneath = 0;
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [&](Touch*) { return ++beneath > 0; };
    director()->getEventDispatcher()->addListener(listener, scene);

    pad->setEnabled(false);
    writeOne(500);
    drop(4, {266, 508});
    EXPECT_EQ(pad->getAnswer(), "");
    EXPECT_EQ(beneath, 0);
    Screen::tap({1500, 500});
    EXPECT_EQ(beneath, 1);
}

TEST_F(AnswerSketchPadTest, TeachesToWriteAOne)
{
    pad->setCorrectAnswer(1);
    pad->runTutorial(addMask());
    writeSeven(300);
    writeOne(800); // one stroke only
    EXPECT_EQ(pad->getAnswer(), "7");
    Screen::tap(kCheck); // the hand points at the other button
    Screen::tap(kClear);
    writeOne(500);
    Screen::tap(kCheck);
    EXPECT_THAT(answers, ElementsAre("1"));
}

TEST_F(AnswerSketchPadTest, TeachesToDragCards)
{
    pad->setCorrectAnswer(10);
    pad->runTutorial(addMask());
    writeOne(500);
    drop(3, {266, 508});
    drop(1, {757, 508}); // the hand points at the first slot
    drop(1, {266, 508});
    drop(1, {757, 508});
    drop(0, {757, 508});
    EXPECT_THAT(answers, ElementsAre("10"));
}

TEST_F(AnswerSketchPadTest, LeavesWhileItReads)
{
    press({500, 700});
    moveTo({500, 300}, 8);
    lift();
    pad->removeFromParent();
    finishReading();
    EXPECT_THAT(answers, IsEmpty());
}
