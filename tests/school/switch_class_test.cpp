#include "school/switch_class.h"

#include "engine/widgets/text_input.h"
#include "net/account_manager_cc.h"
#include "tests/ui/app_screen.h"
#include "tests/ui/app_server.h"

class SwitchClassTest : public AppScreen
{
protected:
    void TearDown() override
    {
        AccountManagerCC::getInstance()->signOff(false, true); // a class may have signed in
        popup = nullptr;
        AppScreen::TearDown();
    }

    void show()
    {
        popup = SwitchClass::create({}, [this] { ++switches; });
        scene->addChild(popup);
        frames(0.3f);
    }
    bool isOpen() const { return popup->getParent() != nullptr; }

    Ref<SwitchClass> popup;
    int switches = 0;
};

TEST_F(SwitchClassTest, WantsAPin)
{
    show();
    EXPECT_TRUE(isBlocked());
    touch("OK");
    EXPECT_TRUE(find("Please enter the PIN."));
    touch("OK"); // of the alert
    EXPECT_FALSE(find("Please enter the PIN."));
    EXPECT_TRUE(isOpen());
    touch("Cancel");
    EXPECT_FALSE(isOpen());
    EXPECT_FALSE(isBlocked());
}

TEST_F(SwitchClassTest, ServerDecidesAboutThePin)
{
    AppServer server([](const std::string& request) {
        bool good = request.find("1234") != std::string::npos || request.starts_with("POST /user/getProfiles ");
        return good ? R"({"result":true,"data":{"accountId":"7"}})" : R"({"result":false,"errorCode":"CA01"})";
    });
    auto enter = [this](const char* pin) {
        show();
        touch("#pin");
        TextInput::getInstance()->insert(pin);
        Vec2 ok = StageView::getPointOf(find("OK"));
        tap(ok);
        tap(ok);
    };
    const char* refusal = "There is no such account.";
    enter("1");
    server.settle();
    EXPECT_TRUE(find(refusal));
    touch("OK");
    EXPECT_FALSE(find(refusal)); // there was one
    EXPECT_TRUE(isOpen());
    popup->removeFromParent();

    enter("1234");
    server.settle();
    EXPECT_EQ(switches, 1);
    EXPECT_TRUE(isOpen()); // its owner leads on
    popup->removeFromParent();

    for (const char* pin : {"1", "1234"}) {
        enter(pin);
        popup->removeFromParent(); // before the answer
        server.settle();
        EXPECT_FALSE(find(refusal));
        EXPECT_EQ(switches, 1);
    }
}
