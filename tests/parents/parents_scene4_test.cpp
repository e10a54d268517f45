#include "foundation/analytics.h"
#include "foundation/language_manager.h"
#include "tests/parents/parents_area.h"
#include "ui/buttons/vesk_button_cc.h"

TEST_F(ParentsArea, OpensAtTheTabAskedForOrTheFirst)
{
    for (auto [page, sign] :
         {std::pair{0, "#signIn"}, {2, "#timer"}, {3, "Contact us"}, {1, "#signIn"}, {7, "#signIn"}}) {
        enter(page);
        for (const char* each : {"#signIn", "#timer", "Contact us"})
            EXPECT_EQ(sees(each), each == std::string(sign)) << page << " " << each;
    }
    driver->pressBack();
    driver->see("#go");
}

TEST_F(ParentsArea, TheBackKeyClosesWhatLiesOnTop)
{
    signIn();
    reply("account/checkId", R"({"result":true,"data":{"email":"mum@example.org","phoneNumber":""}})");
    enter();
    for (const char* opener : {"#account", "#changePassword"}) touch(opener);
    driver->pressBack();
    EXPECT_FALSE(sees("#current"));
    EXPECT_EQ(getScene(), "ParentsScene4");

    touch("#settingTab");
    touch("#dataCollection");
    driver->pressBack();
    driver->wait(0.5f);
    EXPECT_EQ(getScene(), "ParentsScene4");
    driver->pressBack();
    driver->see("#go");

    signIn("school");
    enter();
    touch("Register a teacher");
    touch("OK");
    driver->pressBack();
    driver->gone("#submit");
    EXPECT_EQ(getScene(), "ParentsScene4");
}

TEST_F(ParentsArea, ATapOnTheCurrentLanguageLeavesItMarked)
{
    enter(ParentsScene4::Settings);
    touch("#language");
    auto isMarked = [this] { return static_cast<VeskButtonCC*>(driver->see("#en"))->isSelected(); };
    EXPECT_TRUE(isMarked());
    touch("English");
    EXPECT_TRUE(isMarked());
}

TEST_F(ParentsArea, HelpWritesAMailOrSaysThatItCant)
{
    enter(ParentsScene4::Help);
    touch("Contact us");
    ASSERT_EQ(driver->getHost().mails.size(), 1u);
    EXPECT_EQ(driver->getHost().mails[0].to, "support@davadade.example");
    EXPECT_FALSE(sees("OK"));

    driver->getHost().mailProgram = false;
    touch("Contact us");
    EXPECT_TRUE(sees("support@davadade.example")) << "for another way to write";
}

TEST_F(ParentsArea, HelpCardsLeadToThePagesOfTheirLanguage)
{
    struct Case {
        const char *language, *button, *addressEnd;
    };
    for (auto [language, button, addressEnd] : {Case{"ko", "#help_page", ".example/kr/math/help"},
                                                {"ko", "#chat_channel", ".example/channel/math"},
                                                {"ja", "#help_page", ".example/jp/math/help"},
                                                {"ja", "#chat_channel", ".example/lounge/math"},
                                                {"zh-Hans", "#help_page", ".example/math/help"}}) {
        app->changeLanguage(LanguageManager::getLanguageType(language));
        driver->wait(0.1f);
        enter(ParentsScene4::Help);
        touch(button);
        EXPECT_THAT(driver->getHost().openedAddresses.back(), testing::EndsWith(addressEnd));
    }
    EXPECT_FALSE(sees("#chat_channel") || sees("#remoteAccess")) << "in Chinese";
}

TEST_F(ParentsArea, AGuestSignsInOnlyWithConsent)
{
    Analytics::declineDataCollecting();
    enter();
    touch("#signIn");
    EXPECT_EQ(getScene(), "ParentsScene4");
    enter();
    touch("#remoteAccess");
    EXPECT_FALSE(sees("#code"));
    touch("Agree");
    touch("Close");
    EXPECT_TRUE(sees("#code"));
    touch("#close");
    touch("#settingTab");
    EXPECT_TRUE(sees("On"));

    Analytics::agreeDataCollecting();
    enter();
    touch("#signIn");
    EXPECT_NE(getScene(), "ParentsScene4");
}
