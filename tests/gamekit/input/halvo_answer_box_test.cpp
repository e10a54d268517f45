#include "gamekit/input/halvo_answer_box.h"

#include "tests/ui/screen.h"

using HalvoGameCommon::HalvoAnswerBox;

class HalvoAnswerBoxTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        box = put(HalvoAnswerBox::create({}, {376, 176}), {500, 500});
        frame();
    }

    // What can be read in the box.
    std::string getShown()
    {
        std::string shown;
        for (auto& child : box->getChildren())
            if (auto* label = dynamic_cast<Label*>(child.get()); label && label->isVisible())
                shown += label->getString();
        return shown;
    }

    HalvoAnswerBox* box = nullptr;
};

TEST_F(HalvoAnswerBoxTest, ShowsAQuestionMarkWhileItIsEmpty)
{
    EXPECT_EQ(getShown(), "?");
    tap({600, 600});
    EXPECT_EQ(getShown(), "");
    EXPECT_EQ(box->setAnswerString("7"), "7");
    EXPECT_EQ(getShown(), "7");
    box->setFocus(false);
    box->setAnswerString("");
    EXPECT_EQ(getShown(), "?");
}

TEST_F(HalvoAnswerBoxTest, RefusesWhatIsTooLong)
{
    box->_maxLength = 2;
    box->setAnswerString("12");
    EXPECT_EQ(box->setAnswerString("123"), "12");
    EXPECT_EQ(getShown(), "12");
    box->_maxLength = 0;
    EXPECT_EQ(box->setAnswerString("12345"), "12345");
}

TEST_F(HalvoAnswerBoxTest, TellsItsOwnerOfATap)
{
    int taps = 0;
    box->_onTap = [&] { ++taps; };
    tap({600, 600});
    tap({400, 600}); // beside it
    box->setEnabled(false);
    tap({600, 600});
    EXPECT_EQ(taps, 1);
    EXPECT_EQ(getShown(), "?"); // no focus by itself
}

TEST_F(HalvoAnswerBoxTest, AWrongAnswerShakesAndGoes)
{
    box->setAnswerString("8");
    box->animIncorrect();
    box->animIncorrect();
    frames(0.1f);
    EXPECT_NE(box->getPosition(), Vec2(500, 500));
    frames(0.2f);
    EXPECT_NEAR(box->getPosition().x, 500, 0.01f);
    EXPECT_EQ(getShown(), "?");
    EXPECT_EQ(box->getAnswerString(), "");
}
