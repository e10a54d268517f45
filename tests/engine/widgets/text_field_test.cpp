#include "engine/widgets/text_field.h"

#include "engine/widgets/text_input.h"
#include "tests/engine/widgets/stage.h"

namespace engine
{

namespace
{

TextInput& keyboard()
{
    return *TextInput::getInstance();
}

class TextFieldTest : public Stage
{
protected:
    std::string log;

    TextField* addField(Vec2 at, const std::string& name)
    {
        TextField* field = TextField::create("address", "", 56);
        field->setPosition(at);
        field->setTouchAreaEnabled(true);
        field->setTouchSize({890, 156});
        field->setEventListener([this, name](TextField*, TextField::Event event) { log += name + "adid"[int(event)]; });
        scene->addChild(field);
        return field;
    }
};

} // namespace

TEST_F(TextFieldTest, KeyboardGoesWithTheTouch)
{
    TextField* name = addField({500, 900}, "n");
    TextField* code = addField({500, 600}, "c");
    tap({900, 950});
    EXPECT_TRUE(name->isAttached());
    tap({500, 600});
    EXPECT_TRUE(code->isAttached());
    tap({500, 900});
    EXPECT_EQ(log, "nandcacdna") << "the old one hears first";
    tap({1500, 100});
    EXPECT_EQ(log, "nandcacdnand");
    EXPECT_FALSE(keyboard().isAttached());
    name->setEnabled(false);
    tap({500, 900});
    EXPECT_FALSE(name->isAttached());
}

TEST_F(TextFieldTest, BoxIsTheTexts)
{
    TextField* field = addField({500, 500}, "f");
    field->setEventListener([](TextField* f, TextField::Event event) {
        if (event != TextField::Event::attached) return;
        f->setPlaceHolder("");
        if (f->getString().empty()) f->setString("+86");
    });
    float placeHolder = field->getContentSize().width;
    EXPECT_GT(placeHolder, 100);
    field->attachKeyboard();
    keyboard().insert("1");
    EXPECT_EQ(field->getString(), "+861");
    EXPECT_EQ(field->getContentSize(), field->getLabel()->getContentSize());
    EXPECT_LT(field->getContentSize().width, placeHolder);

    for (int i = 0; i < 5; ++i) keyboard().deleteBackward();
    EXPECT_EQ(field->getContentSize().width, 0);
    field->detachKeyboard();
    tap({500, 500});
    EXPECT_TRUE(field->isAttached()) << "the touch area keeps an empty field tappable";

    field->setString("secret");
    field->setPasswordEnabled(true);
    EXPECT_EQ(field->getLabel()->getString().size(), 6 * std::string("\u2022").size());
}

} // namespace engine
