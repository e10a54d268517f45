#include "ui/popups/general_popup_v2.h"

#include "engine/widgets/text_input.h"
#include "net/account_manager_cc.h"
#include "tests/ui/app_screen.h"
#include "tests/ui/app_server.h"

class GeneralPopupV2Test : public AppScreen
{
protected:
    void TearDown() override
    {
        AccountManagerCC::getInstance()->signOff(false, true); // a class may have signed in
        popup = nullptr;
        AppScreen::TearDown();
    }

    void show(GeneralPopupV2::Type type)
    {
        popup = GeneralPopupV2::create();
        popup->draw(type);
        popup->callback = [this] { log += popup->getParent() ? "early " : "done "; };
        popup->secondCallback = [this] { log += "second "; };
        scene->addChild(popup);
        popup->open();
        frames(0.3f);
    }
    bool isOpen() const { return popup->getParent() != nullptr; }

    KeyValueStore* store = KeyValueStore::getInstance();
    Ref<GeneralPopupV2> popup;
    std::string log;
};

TEST_F(GeneralPopupV2Test, ButtonsOfEachType)
{
    struct {
        GeneralPopupV2::Type type;
        const char *button, *log;
        bool stays;
    } cases[] = {
        {GeneralPopupV2::NoInternet, "OK", "done ", false},
        {GeneralPopupV2::Alert, "OK", "done ", false},
        {GeneralPopupV2::Confirm, "OK", "done ", false},
        {GeneralPopupV2::Confirm, "Cancel", "", false},
        {GeneralPopupV2::ChangeLanguage, "OK", "second ", true},
        {GeneralPopupV2::ChangeLanguage, "Cancel", "", false},
        {GeneralPopupV2::SwitchClass, "Cancel", "", false},
        {GeneralPopupV2::KakaoConnectPopup, "나중에 하기", "", false},
    };
    for (auto& [type, button, expected, stays] : cases) {
        SCOPED_TRACE(std::to_string(type) + button);
        log.clear();
        show(type);
        EXPECT_TRUE(isBlocked());
        touch(button);
        EXPECT_EQ(log, expected);
        EXPECT_EQ(isOpen(), stays);
        popup->removeFromParent();
        EXPECT_FALSE(isBlocked());
    }
    EXPECT_TRUE(store->getBool("no_more_kakao_connect_popup"));
}

TEST_F(GeneralPopupV2Test, AlertsMayFollowOneAnother)
{
    GeneralPopupV2::alert(
        "first", [] { GeneralPopupV2::confirm("second", {}); }, layer);
    EXPECT_TRUE(find("first"));
    touch("OK");
    EXPECT_FALSE(find("first"));
    EXPECT_TRUE(find("second"));
    touch("OK");
    EXPECT_FALSE(find("second"));
    EXPECT_FALSE(isBlocked());
}

TEST_F(GeneralPopupV2Test, MessageStaysBetweenSignAndButtons)
{
    std::string text = "word";
    for (int words : {1, 20, 35, 60, 200}) {
        while (std::count(text.begin(), text.end(), ' ') < words) text += " word";
        GeneralPopupV2::alert(text, {});
        Node* label = find(text);
        ASSERT_TRUE(label);
        EXPECT_LE(label->getBoundingBox().size.height, 330);
        touch("OK");
    }
}

TEST_F(GeneralPopupV2Test, BannerPlaysItsEnd)
{
    show(GeneralPopupV2::KakaoConnectBanner);
    popup->close();
    frames(0.9f);
    EXPECT_TRUE(isOpen());
    frames(0.2f);
    EXPECT_FALSE(isOpen());
}

// --- Change of class

TEST_F(GeneralPopupV2Test, ClassWantsAPin)
{
    show(GeneralPopupV2::SwitchClass);
    touch("OK");
    EXPECT_TRUE(find("Please enter the PIN."));
    touch("OK"); // of the alert
    EXPECT_FALSE(find("Please enter the PIN."));
    EXPECT_TRUE(isOpen());
}

TEST_F(GeneralPopupV2Test, ServerDecidesAboutThePin)
{
    AppServer server([](const std::string& request) {
        bool good = request.find("1234") != std::string::npos || request.starts_with("POST /user/getProfiles ");
        return good ? R"({"result":true,"data":{"accountId":"7"}})" : R"({"result":false,"errorCode":"CA01"})";
    });
    auto enter = [this](const char* pin) {
        show(GeneralPopupV2::SwitchClass);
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
    EXPECT_EQ(log, "early ");
    popup->removeFromParent();

    for (const char* pin : {"1", "1234"}) {
        enter(pin);
        popup->removeFromParent(); // before the answer
        server.settle();
        EXPECT_FALSE(find(refusal));
        EXPECT_EQ(log, "early ");
    }
}
