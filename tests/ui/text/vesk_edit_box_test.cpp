#include "ui/text/vesk_edit_box.h"

#include "engine/widgets/text_input.h"
#include "foundation/vesk_util.h"
#include "tests/ui/screen.h"

class VeskEditBoxTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        property.normalImage = picture(600, 100);
        property.activeImage = picture(600, 101);
        property.wrongImage = picture(600, 102);
        property.disabledImage = picture(600, 103);
        name = addBox("Name", 900);
        year = addBox("Year", 600);
    }

    VeskEditBox* addBox(const std::string& placeholder, float y)
    {
        auto* box = put(VeskEditBox::create(), {500, y});
        box->initWithInfo(placeholder, property);
        box->activeCallback = [this, placeholder](bool active) {
            log += placeholder[0] + std::string(active ? "+" : "-");
        };
        return box;
    }
    static void type(const std::string& text) { TextInput::getInstance()->insert(text); }
    static void pressReturn() { TextInput::getInstance()->pressReturn(); }
    void leave() { tap({5, 5}); }
    void touch(VeskEditBox* box) { tap(box->getPosition() + Vec2(300, 50)); }

    static Node* getBackground(VeskEditBox* box) { return box->getChildren()[0].get(); }
    // 0 normal, 1 active, 2 wrong, 3 disabled
    static int getLook(VeskEditBox* box)
    {
        return int(static_cast<NineSlice*>(getBackground(box))->getOriginalSize().height) - 100;
    }
    // All that can be read in the box, whoever draws it.
    static std::string read(Node* node)
    {
        if (!node->isVisible()) return "";
        if (auto* label = dynamic_cast<Label*>(node)) return label->getString();
        std::string text;
        for (Node* child : node->getDrawnChildren()) text += read(child);
        return text;
    }

    VeskEditBox::Property property;
    VeskEditBox *name = nullptr, *year = nullptr;
    std::string log;
};

TEST_F(VeskEditBoxTest, LooksLikeWhatItIsUsedFor)
{
    EXPECT_EQ(read(name), "Name");
    touch(name);
    EXPECT_EQ(getLook(name), 1);
    EXPECT_EQ(read(name), "");
    leave();
    EXPECT_EQ(getLook(name), 0);
    EXPECT_EQ(read(name), "Name");

    touch(name);
    type(" Ann ");
    leave();
    EXPECT_EQ(getLook(name), 1);
    EXPECT_EQ(name->getString(), "Ann");
    name->setWrong();
    EXPECT_EQ(getLook(name), 2);
    name->setActive(false);
    EXPECT_EQ(getLook(name), 0);
    EXPECT_EQ(read(name), " Ann ");
    EXPECT_EQ(log, "N+N-N+N-");
}

TEST_F(VeskEditBoxTest, OpensFromItsEdgeToo)
{
    tap(name->getPosition() + Vec2(10, 10));
    type("Ann");
    EXPECT_EQ(name->getString(), "Ann");
}

TEST_F(VeskEditBoxTest, DisabledItTakesNothing)
{
    touch(name);
    name->setEnable(false);
    type("Ann");
    touch(name);
    type("Ann");
    EXPECT_EQ(name->getString(), "");
    EXPECT_EQ(getLook(name), 3);
    name->setEnable(true);
    touch(name);
    type("Ann");
    EXPECT_EQ(name->getString(), "Ann");
}

TEST_F(VeskEditBoxTest, KeepsALetterWithItsVowelSignOrNotAtAll)
{
    name->setMaxLength(3);
    touch(name);
    for (auto part : {"க", "ி", "த", "ி"}) type(part);
    EXPECT_EQ(name->getString(), "கி");
}

TEST_F(VeskEditBoxTest, KeepsWhatFits)
{
    struct {
        int limit;
        const char *there, *typed, *kept;
    } cases[] = {
        {4, "", "1234|5", "1234"},
        {4, "한국어", "나|라", "한국어나"},
        {4, "Anna", "b", "Anna"},
        {0, "Anna", "bella", "Annabella"},
    };
    for (auto& c : cases) {
        name->setMaxLength(c.limit);
        name->setString(c.there);
        touch(name);
        for (auto& part : VeskUtil::split(c.typed, '|')) type(part);
        EXPECT_EQ(name->getString(), c.kept);
        leave();
    }
    name->setEmailEnabled();
    name->setString("");
    std::string told;
    name->textChangedCallback = [&](const std::string& text) { told = text; };
    touch(name);
    type("Ann@B.org");
    EXPECT_EQ(told, "ann@b.org");
}

TEST_F(VeskEditBoxTest, NextKeyGoesToTheNextEmptyBox)
{
    name->setReturnTarget(year);
    year->setReturnTarget(name);
    auto pressNext = [&] {
        log.clear();
        touch(name);
        pressReturn();
        frames(0.3f);
        leave();
        year->setActive(false);
        return log;
    };
    EXPECT_EQ(pressNext(), "N+N-");
    name->setString("Ann");
    EXPECT_EQ(pressNext(), "N+N-Y+Y-");
    year->setEnable(false);
    EXPECT_EQ(pressNext(), "N+N-");
    year->setString("2020");
    EXPECT_EQ(pressNext(), "N+N-");
}

TEST_F(VeskEditBoxTest, NextBoxTakesWhatIsTypedAtOnce)
{
    name->setReturnTarget(year);
    touch(name);
    type("Ann");
    pressReturn();
    type("2");
    frames(0.1f);
    type("020");
    EXPECT_EQ(name->getString(), "Ann");
    EXPECT_EQ(year->getString(), "2020");
}

TEST_F(VeskEditBoxTest, TypedTextStandsWhereThePlaceholderStood)
{
    property.textInset = 60;
    for (int alignment : {0, 1, 2}) {
        property.textHAlignment = alignment;
        auto* box = addBox("Same", 100);
        auto getMiddle = [&] {
            std::function<float(Node*)> find = [&](Node* node) -> float {
                if (!node->isVisible()) return 0;
                if (auto* label = dynamic_cast<Label*>(node); label && label->getString() == "Same")
                    return label->convertToWorldSpace(Vec2(label->getContentSize()) / 2).x;
                float x = 0;
                for (Node* child : node->getDrawnChildren()) x = std::max(x, find(child));
                return x;
            };
            return find(box);
        };
        float before = getMiddle();
        box->setString("Same");
        EXPECT_NEAR(getMiddle(), before, 4);
        box->removeFromParent();
    }
}

TEST_F(VeskEditBoxTest, PasswordsAreNeverReadable)
{
    property.manualLabel = true;
    auto* box = addBox("Password", 100);
    box->setPasswordEnabled();
    touch(box);
    type("secret");
    pressReturn();
    box->setActive(false);
    EXPECT_EQ(read(box).find("secret"), std::string::npos);
    EXPECT_FALSE(read(box).empty());
}

TEST_F(VeskEditBoxTest, FormMayCloseFromItsCallbacks)
{
    for (bool whenOpened : {true, false}) {
        auto* box = addBox("Form", 100);
        box->activeCallback = [=](bool active) {
            if (active == whenOpened) box->removeFromParent();
        };
        touch(box);
        type("a");
        pressReturn();
        frames(0.3f);
        EXPECT_FALSE(TextInput::getInstance()->isAttached());
    }
}
