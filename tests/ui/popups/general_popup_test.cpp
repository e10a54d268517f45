#include "ui/popups/general_popup.h"

#include "engine/scene/transition.h"
#include "foundation/app_settings.h"
#include "foundation/localization_manager.h"
#include "host/test_host.h"
#include "tests/ui/app_screen.h"
#include "ui/buttons/vesk_push_button.h"

class GeneralPopupTest : public AppScreen
{
protected:
    GeneralPopupTest()
    {
        auto own = std::make_unique<TestHost>();
        host = own.get();
        Host::setInstance(std::move(own));
    }
    ~GeneralPopupTest() override { Host::setInstance(nullptr); }
    void TearDown() override
    {
        popup = nullptr;
        AppScreen::TearDown();
    }

    void show(GeneralPopup::State state, bool closeMode = false, bool agreementDocument = true)
    {
        popup = GeneralPopup::create(nullptr);
        popup->closeMode = closeMode;
        popup->agreementDocument = agreementDocument;
        popup->setState(state);
        popup->completionCallback = [this] { ++agreed; };
        popup->show(layer, false);
        frames(0.1f);
    }
    bool isOpen() const { return popup->getParent() != nullptr; }

    TestHost* host;
    KeyValueStore* store = KeyValueStore::getInstance();
    Ref<GeneralPopup> popup;
    int agreed = 0;
};

TEST_F(GeneralPopupTest, ButtonsCloseItAndTheBackKeyDoesNot)
{
    struct {
        GeneralPopup::State state;
        const char* button;
        int agreed;
    } cases[] = {
        {GeneralPopup::NoInternet, "OK", 0},        {GeneralPopup::UpdateOffer, "Cancel", 0},
        {GeneralPopup::MailNotSent, "OK", 0},       {GeneralPopup::TermsRequiredNotice, "Got it", 1},
        {GeneralPopup::MovieGuide, "Cancel", 0},    {GeneralPopup::PasswordRules, "OK", 0},
        {GeneralPopup::TermsOfService, "Agree", 1}, {GeneralPopup::ServiceMigrationNotice, "Confirm", 0},
    };
    for (auto& [state, button, count] : cases) {
        SCOPED_TRACE(state);
        agreed = 0;
        show(state);
        pressBack();
        frames(0.3f);
        EXPECT_TRUE(isOpen());
        Vec2 place = StageView::getPointOf(find(button));
        tap(place);
        tap(place); // while it is leaving
        frames(0.3f);
        EXPECT_FALSE(isOpen());
        EXPECT_EQ(agreed, count);
    }
    EXPECT_EQ(layer->backKeys, 0);
}

TEST_F(GeneralPopupTest, WhatLeadsToAnotherSceneStaysUntilThen)
{
    show(GeneralPopup::PrivacyPolicy);
    popup->completionCallback = [] { Director::getInstance()->replaceScene(transition::fade(0.4f, Scene::create())); };
    tap(StageView::getPointOf(find("Agree")));
    EXPECT_TRUE(isOpen());
    frames(1);
    EXPECT_FALSE(popup->isRunning());
}

TEST_F(GeneralPopupTest, AnUpdateThatMustBeCannotBeRefused)
{
    store->setString("updateURL", "https://store.example/app");
    for (int flag : {1, 2, 3}) {
        store->setInt("updateFlag", flag);
        show(GeneralPopup::UpdateOffer);
        EXPECT_EQ(find("Cancel") == nullptr, flag == 2);
        host->openedAddresses.clear();
        touch("OK");
        touch("OK");
        EXPECT_EQ(host->openedAddresses, std::vector<std::string>(2, "https://store.example/app"));
        EXPECT_TRUE(isOpen());
        popup->dismiss(false);
    }
}

TEST_F(GeneralPopupTest, TextsKeepClearOfEachOther)
{
    for (const char* language : {"en", "zh-Hans", "ko", "ja", "de", "fr", "es", "pt"}) {
        setLanguage(language);
        store->setString("updateDescription", LocalizationManager::getInstance()->getStringForKey(
                                                  "[description]warning cannot send email_retry"));
        for (int state : {0, 1, 2, 3, 5, 7, 8}) {
            SCOPED_TRACE(std::string(language) + " " + std::to_string(state));
            show(GeneralPopup::State(state));
            const Node* panel = popup->getChildren()[0];
            std::vector<Rect> texts, all;
            for (size_t i = 1; i < panel->getChildren().size(); ++i) { // the first is its face
                Node* part = panel->getChildren()[i];
                bool blank = dynamic_cast<VeskPushButton*>(part) && !part->getChildrenCount();
                if (blank || !part->isVisible()) continue;
                auto [place, size] = part->getBoundingBox();
                all.emplace_back(place.x, place.y + size.height * 0.12f, size.width, size.height * 0.76f);
                if (dynamic_cast<VeskLabelV2*>(part)) texts.push_back(all.back());
            }
            for (const Rect& text : texts) {
                EXPECT_GT(text.minX(), 0);
                EXPECT_LT(text.maxX(), panel->getContentSize().width);
                EXPECT_EQ(std::count_if(all.begin(), all.end(), [&](auto& part) { return part.intersects(text); }), 1);
            }
            popup->dismiss(false);
        }
    }
}

TEST_F(GeneralPopupTest, GuideLeadsToTheFilm)
{
    show(GeneralPopup::MovieGuide);
    EXPECT_TRUE(find("It takes 01:38"));
    touch("OK");
    EXPECT_FALSE(store->getBool("show_quickstart_guide", true));
    EXPECT_EQ(agreed, 1);
}

// --- Documents

TEST_F(GeneralPopupTest, DocumentsByLanguage)
{
    struct {
        const char* language;
        GeneralPopup::State state;
        bool agreementDocument;
        const char* file;
    } cases[] = {
        {"zh-Hans", GeneralPopup::TermsOfService, true, "terms_of_service_zh"},
        {"ja", GeneralPopup::PrivacyPolicy, true, "privacy_policy_jp"},
        {"de", GeneralPopup::PrivacyPolicy, true, "privacy_policy_en"},
        {"ko", GeneralPopup::TermsOfService, true, "terms_of_service_ko_20210929"},
        {"ko", GeneralPopup::PrivacyPolicy, true, "agreement_ko_20230801"},
        {"ko", GeneralPopup::PrivacyPolicy, false, "privacy_policy_ko_20231220"},
    };
    for (auto& [language, state, agreementDocument, file] : cases) {
        setLanguage(language);
        testing::internal::CaptureStderr();
        show(state, false, agreementDocument);
        std::string console = testing::internal::GetCapturedStderr();
        EXPECT_NE(console.find("document/" + std::string(file) + ".html"), std::string::npos) << console;
        EXPECT_TRUE(files->exists("document/" + std::string(file) + ".html"));
        popup->dismiss(false);
    }
}

TEST_F(GeneralPopupTest, KoreanVersionsAreChosenFromAList)
{
    setLanguage("ko");
    show(GeneralPopup::TermsOfService);
    EXPECT_FALSE(find("2016-05-19"));
    touch("2021-09-29");
    touch("2016-05-19");
    EXPECT_TRUE(find("2016-05-19"));
    EXPECT_FALSE(find("2021-09-29"));
    touch("개인정보 처리방침");
    EXPECT_FALSE(find("2016-05-19"));
    touch("이용약관");
    EXPECT_TRUE(find("2021-09-29"));
}

TEST_F(GeneralPopupTest, ConsentIsRememberedAndRefusingLeavesTheApp)
{
    const std::string flag = "privacy_policy_check_for_china_202310", leave = "Disagree and leave the app";
    store->setBool(flag, true);
    show(GeneralPopup::PrivacyPolicy);
    popup->completionCallback = [&] { director()->replaceScene(Scene::create()); };
    EXPECT_TRUE(find(leave));
    touch("Agree");
    EXPECT_FALSE(store->getBool(flag, true));

    show(GeneralPopup::PrivacyPolicy, true);
    EXPECT_FALSE(find(leave));
    pressBack();
    EXPECT_TRUE(isOpen());
    EXPECT_EQ(layer->backKeys, 0) << "the form beneath stays, too";
    touch("Close");
    EXPECT_FALSE(isOpen());

    show(GeneralPopup::PrivacyPolicy);
    touch(leave);
    EXPECT_TRUE(director()->isEnding());
}

// --- Notice of the move

TEST_F(GeneralPopupTest, NoticeLinksToTheStoreAndTheSupport)
{
    show(GeneralPopup::ServiceMigrationNotice);
    touch("Install Vesk Math app");
    EXPECT_EQ(host->openedAddresses, std::vector{getAppSetting("store_page")});
    for (int i = 0; i < 2; ++i) {
        press({1000, 400});
        moveTo({1000, 1000}, 10);
        frames(0.2f);
        lift();
    }
    touch(getAppSetting("support_email"));
    ASSERT_EQ(host->mails.size(), 1u);
    EXPECT_EQ(host->mails[0].to, getAppSetting("support_email"));
    EXPECT_TRUE(isOpen());
}
