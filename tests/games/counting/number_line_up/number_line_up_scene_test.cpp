#include "games/counting/number_line_up/number_line_up_scene.h"

#include "games/counting/number_line_up/number_button.h"
#include "games/counting/number_line_up/number_line_up_answer_record_box.h"
#include "games/counting/number_line_up/number_line_up_input_box.h"
#include "games/counting/number_line_up/number_line_up_object.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::NumberLineUp
{

using NumberLineUpTest = PlayedGame;

TEST_F(NumberLineUpTest, TheHandLeadsANewcomerUntilTheFirstRightAnswer)
{
    start("NumberLineUp", 1, 5);
    EXPECT_TRUE(named("tutorialHand"));
    driver->getSolver().solveWrong();
    EXPECT_FALSE(named("tutorialHand"));
    driver->wait(3.5);
    EXPECT_TRUE(named("tutorialHand"));
    driver->getSolver().solve();
    driver->wait(5);
    EXPECT_FALSE(named("tutorialHand"));
}

TEST_F(NumberLineUpTest, AStrokeThatIsGivenUpUnwindsWithoutAMiss)
{
    start("NumberLineUp", 3, 3);
    auto buttons = all<NumberLineUpObject>()[0]->getButtons();
    auto* input = all<NumberLineUpInputBox>()[0];
    auto point = [&](int i) { return buttons[i]->convertToWorldSpace({}); };
    driver->press(point(2));
    driver->moveTo(point(0));
    EXPECT_EQ(input->getNumber(), 10 * buttons[2]->number + buttons[0]->number);
    driver->moveTo({100, 800});
    driver->wait(1.5);
    EXPECT_TRUE(input->isEmpty()) << "the finger has left the board";
    driver->release();
    interruptDrag(point(1), point(2));
    EXPECT_TRUE(input->isEmpty());
    EXPECT_EQ(misses(), 0);
}

TEST_F(NumberLineUpTest, TheFourBestWrongNumbersStayOnRecord)
{
    start("NumberLineUp", 2, 3);
    auto* box = all<NumberLineUpAnswerRecordBox>()[0];
    int done = 0;
    for (int number : {41, 12, 30, 30, 21, 50, 25}) {
        box->addRecord(number, [&] { ++done; });
        driver->wait(2);
    }
    auto labels = Finger::findAll<Label>(box);
    std::ranges::sort(labels, {}, &Node::getPositionY);
    std::string fromBelow;
    for (Label* label : labels)
        if (label->getPositionY() < box->getContentSize().height) fromBelow += label->getString() + " ";
    EXPECT_EQ(fromBelow, "12 21 25 30 ");
    EXPECT_EQ(done, 7);
}

} // namespace HalvoGameCommon::NumberLineUp
