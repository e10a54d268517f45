#include "ui/text/vesk_text_field_cc.h"

#include "engine/widgets/text_input.h"
#include "tests/ui/screen.h"

class VeskTextFieldTest : public Screen
{
protected:
    static constexpr float kRaised = 1152; // three quarters of the window

    void SetUp() override
    {
        Screen::SetUp();
        form = put(Node::create(), {100, 200});
        group = VeskTextFieldParent::create(form);
        mail = addField("mail", 500);
        password = addField("password", 100);
    }
    void TearDown() override
    {
        mail = password = nullptr;
        group = nullptr;
        Screen::TearDown();
    }

    VeskTextFieldCC* addField(const std::string& placeholder, float y)
    {
        auto* field = VeskTextFieldCC::create(placeholder, 56);
        field->textFieldParent = group;
        field->setTouchAreaEnabled(true);
        field->setTouchSize({890, 156});
        field->setPosition(500, y);
        form->addChild(field);
        return field;
    }
    static void type(const std::string& text) { TextInput::getInstance()->insert(text); }
    static Vec2 getPlace(const Node* node) { return node->convertToWorldSpace(Vec2(node->getContentSize()) / 2); }
    void touch(const Node* field)
    {
        tap(getPlace(field));
        frames(0.3f);
    }
    static Node* getCursor(const Node* field) { return field->getChildren()[0].get(); }

    Node* form = nullptr;
    Ref<VeskTextFieldParent> group;
    Ref<VeskTextFieldCC> mail, password;
};

TEST_F(VeskTextFieldTest, FormMakesRoomForTheKeyboard)
{
    touch(mail);
    EXPECT_NEAR(getPlace(mail).y, kRaised, 1);
    touch(password);
    EXPECT_NEAR(getPlace(password).y, kRaised, 1);
    type("a");
    group->detachAll();
    group->detachAll();
    frames(0.3f);
    EXPECT_EQ(form->getPosition(), Vec2(100, 200));
    EXPECT_FALSE(TextInput::getInstance()->isAttached());

    password->attachKeyboard(); // by the form itself
    frames(0.3f);
    tap({5, 5});
    frames(0.3f);
    EXPECT_EQ(form->getPosition(), Vec2(100, 200));
}

TEST_F(VeskTextFieldTest, PlaceholderAndCursorTakeTurns)
{
    auto getLook = [this] { return mail->getLabel()->getString() + (getCursor(mail)->isVisible() ? "|" : ""); };
    EXPECT_EQ(getLook(), "mail");
    touch(mail);
    EXPECT_EQ(getLook(), "|");
    tap({5, 5});
    EXPECT_EQ(getLook(), "mail");
    touch(mail);
    type("me");
    EXPECT_EQ(getLook(), "me|");
    EXPECT_EQ(getCursor(mail)->getPositionX(), mail->getContentSize().width + 2);
    tap({5, 5});
    EXPECT_EQ(getLook(), "me");
    mail->setString("");
    EXPECT_EQ(getLook(), "mail");
}

TEST_F(VeskTextFieldTest, ListenerMayCloseTheForm)
{
    std::string log;
    mail->addEventListener([&](TextField*, TextField::Event event) {
        log += std::to_string(int(event));
        if (event == TextField::Event::inserted) form->removeFromParent();
    });
    touch(mail);
    type("a");
    EXPECT_EQ(log, "021");
    EXPECT_FALSE(TextInput::getInstance()->isAttached());
}
