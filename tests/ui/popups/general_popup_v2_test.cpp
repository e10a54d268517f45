#include "ui/popups/general_popup_v2.h"

#include "tests/ui/app_screen.h"

class GeneralPopupV2Test : public AppScreen
{
protected:
    void TearDown() override
    {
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
        {GeneralPopupV2::NoInternet, "OK", "done ", false},      {GeneralPopupV2::Alert, "OK", "done ", false},
        {GeneralPopupV2::Confirm, "OK", "done ", false},         {GeneralPopupV2::Confirm, "Cancel", "", false},
        {GeneralPopupV2::ChangeLanguage, "OK", "second ", true}, {GeneralPopupV2::ChangeLanguage, "Cancel", "", false},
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
}

TEST_F(GeneralPopupV2Test, TheBackKeyClosesTheTopmostAndLeavesTheScreen)
{
    GeneralPopupV2::confirm("question", [this] { log += "confirmed "; });
    GeneralPopupV2::alert("news", [this] { log += "read "; });
    for (const char* open : {"news", "question"}) {
        EXPECT_TRUE(find(open));
        pressBack();
        EXPECT_FALSE(find(open));
    }
    EXPECT_EQ(log, "read ");
    EXPECT_EQ(layer->backKeys, 0);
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
