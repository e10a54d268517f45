#include "engine/widgets/edit_box.h"

#include "engine/widgets/text_input.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

namespace
{

TextInput& keys()
{
    return *TextInput::getInstance();
}

class EditBoxTest : public Stage, protected EditBox::Delegate
{
protected:
    EditBox *first = nullptr, *second = nullptr;
    std::string log;

    void SetUp() override
    {
        Stage::SetUp();
        first = addBox({300, 500});
        second = addBox({300, 300});
    }

    EditBox* addBox(Vec2 at)
    {
        EditBox* box = EditBox::create({400, 100}, "");
        box->setPosition(at);
        box->setFont("", 60);
        box->setDelegate(this);
        scene->addChild(box);
        return box;
    }

    std::string name(EditBox* box) const { return box == first ? "1" : "2"; }
    void editBoxEditingDidBegin(EditBox* box) override { log += name(box) + "began "; }
    void editBoxEditingDidEnd(EditBox* box) override { log += name(box) + "ended "; }
    void editBoxReturn(EditBox* box) override { log += name(box) + "return "; }
    void editBoxTextChanged(EditBox* box, const std::string& text) override
    {
        log += "'" + text + "' ";
        if (text.size() > 4) box->setText(text.substr(0, 4));
    }
};

} // namespace

TEST_F(EditBoxTest, EventsInTheOrderThatFormsRelyOn)
{
    tap({300, 500});
    first->openKeyboard(); // the form does so as well
    keys().insert("a");
    keys().insert("\xE4\xBD\xA0\n");
    keys().deleteBackward();
    keys().pressReturn();
    EXPECT_EQ(log, "1began 'a' 'a\xE4\xBD\xA0' 'a' 1ended 1return ");

    log.clear();
    first->openKeyboard();
    second->openKeyboard();
    tap({900, 900});
    EXPECT_EQ(log, "1began 1ended 2began 2ended ");
    keys().insert("nobody listens");
    EXPECT_EQ(first->getText(), "a");
}

TEST_F(EditBoxTest, TextMayBePutBackWhileItChanges)
{
    first->openKeyboard();
    keys().insert("1234");
    keys().insert("5");
    EXPECT_EQ(first->getText(), "1234");
    EXPECT_EQ(log, "1began '1234' '12345' ");
}

TEST_F(EditBoxTest, WholeLettersAreTakenBack)
{
    first->setDelegate(nullptr);
    first->openKeyboard();
    keys().insert("aवि👨‍👩‍👧🇩🇪");
    for (const char* left : {"aवि👨‍👩‍👧", "aवि", "a", ""}) {
        keys().deleteBackward();
        EXPECT_EQ(first->getText(), left);
    }
}

TEST_F(EditBoxTest, WhatIsComposedStaysInTheFieldThatIsLeft)
{
    first->setDelegate(nullptr);
    second->setDelegate(nullptr);
    first->openKeyboard();
    keys().insert("か");
    keys().compose("aけん");
    EXPECT_EQ(first->getLabel()->getString(), "かaけん");
    EXPECT_EQ(first->getText(), "か");
    second->openKeyboard();
    keys().insert("a");
    keys().paste("aけ");
    keys().insert("aけ"); // some desktops send it now, and in pieces
    keys().insert("ん");
    EXPECT_EQ(first->getText(), "かaけん");
    EXPECT_EQ(second->getText(), "aaけ");

    second->setText("");
    keys().compose("小名");
    keys().insert("xiaoming"); // as it was typed
    EXPECT_EQ(second->getText(), "xiaoming");
}

TEST_F(EditBoxTest, GoesWithWhatIsComposed)
{
    {
        Ref<EditBox> box(EditBox::create({400, 60}, "spacer.png"));
        box->openKeyboard();
        keys().compose("か");
    }
    Object::releaseAutoreleased();
    EXPECT_FALSE(keys().isAttached());
}

TEST_F(EditBoxTest, ABlankStandsBehindTheKoreanSyllableThatItEnds)
{
    first->setDelegate(nullptr);
    first->openKeyboard();
    for (int i = 0; i < 2; ++i) {
        keys().compose("김");
        keys().insert(" ");
        keys().compose("");
        keys().insert("김"); // late
    }
    keys().compose("김");
    keys().insert("기"); // a vowel took the last letter
    EXPECT_EQ(first->getText(), "김 김 기");
}

TEST_F(EditBoxTest, ModesAndMasks)
{
    first->setInputMode(EditBox::InputMode::numeric);
    first->openKeyboard();
    keys().insert("2x０-1");
    EXPECT_EQ(first->getText(), "201");
    first->setInputFlag(EditBox::InputFlag::password);
    EXPECT_EQ(first->getLabel()->getString(), "\u2022\u2022\u2022");
    EXPECT_EQ(first->getText(), "201");
}

TEST_F(EditBoxTest, TextStandsAsAlignedAndItsEndShowsWhileTyped)
{
    first->setText("12");
    float width = first->getLabel()->getContentSize().width;
    struct {
        Align align;
        float left;
    } cases[] = {{Align::left, 0}, {Align::center, (400 - width) / 2}, {Align::right, 400 - width}};
    for (auto& c : cases) {
        first->setTextHorizontalAlignment(c.align);
        EXPECT_FLOAT_EQ(first->getLabel()->getBoundingBox().minX(), c.left);
    }
    first->setText("a very long address@somewhere.example");
    EXPECT_FLOAT_EQ(first->getLabel()->getBoundingBox().minX(), 0);
    EXPECT_LE(first->getLabel()->getBoundingBox().maxX(), 400);
    first->openKeyboard();
    EXPECT_EQ(first->getLabel()->getScale(), 1);
    EXPECT_NEAR(first->getLabel()->getBoundingBox().maxX(), 400, 10);
}

TEST_F(EditBoxTest, LeavingTheStageEndsEditing)
{
    first->openKeyboard();
    first->removeFromParent();
    EXPECT_EQ(log, "1began 1ended ");
    EXPECT_FALSE(keys().isAttached());
}

} // namespace engine
