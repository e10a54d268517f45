#include "onboarding/check_agreement_popup.h"

#include "tests/onboarding/parent.h"
#include "ui/buttons/vesk_toggle.h"

class Agreement : public Parent
{
protected:
    void show(const std::string& language, const std::string& email = kEmail)
    {
        setLanguage(language);
        open("signUp");
        auto* page = Director::getInstance()->getRunningScene()->getChildByName<VeskLayer>("layer");
        auto* popup = Onboarding201910::CheckAgreementPopup::create(page);
        popup->_signupType = "email";
        popup->_signupEmail = email;
        popup->_signupPassword = kPassword;
        popup->show(page, false);
    }
    bool isOn(const std::string& toggle) { return dynamic_cast<VeskToggle&>(*driver->see(toggle)).isEnable(); }
};

TEST_F(Agreement, InChineseNothingIsTickedInAdvance)
{
    show("zh-Hans");
    EXPECT_FALSE(isOn("#marketing"));
    tap("#agree");
    EXPECT_THAT(readAlert(), testing::HasSubstr(getAppText("popup_window_title3")));
    EXPECT_FALSE(takesPassword(kEmail, kPassword));
    tap("#exit");
    EXPECT_TRUE(driver->isEnded());
}

TEST_F(Agreement, InKoreanAllButTheNewsMustBeAgreedTo)
{
    show("ko");
    tap("#agree");
    EXPECT_NE(readAlert(), "");
    tap("#age");
    EXPECT_TRUE(isOn("#all"));
    tap("#all");
    EXPECT_FALSE(isOn("#termsConsent"));
    tap("#all");
    tap("#marketing");
    EXPECT_FALSE(isOn("#all"));
    tap("#agree");
    EXPECT_EQ(accounts()->getEmail(), kEmail);
}

TEST_F(Agreement, TheBackKeyClosesADocumentFirst)
{
    for (const char* language : {"en", "ja", "fr", "de", "es", "pt"}) {
        show(language);
        for (auto [link, title] : {std::pair{"#terms", "onboarding_title2_subtitle3_description4"},
                                   {"#privacy", "onboarding_title2_subtitle3_description5"}}) {
            tap(link);
            EXPECT_TRUE(sees("#read") && sees(getAppText(title))) << language << link;
            driver->pressBack();
            driver->wait(0.5f);
            EXPECT_FALSE(sees("#read"));
        }
        EXPECT_TRUE(sees("#agree"));
    }
}

TEST_F(Agreement, InChineseAndKoreanOnlyADocumentsButtonClosesIt)
{
    for (const char* language : {"zh-Hans", "ko"}) {
        show(language);
        for (const char* link : {"#terms", "#privacy"}) {
            tap(link);
            std::string close = getAppText("[onboard]close");
            driver->pressBack();
            driver->wait(0.5f);
            EXPECT_TRUE(sees(close) && !sees("#agree")) << language << link;
            tap(close);
            EXPECT_TRUE(!sees(close) && sees("#agree")) << language << link;
        }
    }
}

TEST_F(Agreement, AFailedSignUpSaysWhyAndEndsAtHome)
{
    makeEmailAccount();
    for (auto [email, reason] : {std::pair<std::string, std::string>{kEmail, getAppText("[msg]existing_account")},
                                 {"nobody", describeError("CA10")}}) {
        show("en", email);
        tap("#agree");
        EXPECT_EQ(readAlert(), reason);
        expectHome();
        EXPECT_FALSE(accounts()->isSignedIn());
    }
}
