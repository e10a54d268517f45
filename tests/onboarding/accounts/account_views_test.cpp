#include "onboarding/accounts/sign_up_view.h"
#include "onboarding/earlier/chinese_signin_process.h"
#include "onboarding/earlier/chinese_sms_auth_view.h"
#include "onboarding/earlier/email_view.h"
#include "tests/onboarding/parent.h"

class AccountViews : public Parent
{
protected:
    ~AccountViews() override { *ChineseSigninProcess::getInstance() = {}; }

    void show(VeskPopupViewCC* view)
    {
        view->show(nullptr, true);
        driver->wait(0.5f);
    }
    // Lets the view sink back, so that all of it can be reached.
    void enter(const std::string& field, const std::string& text)
    {
        fill(field, text + "\n");
        driver->wait(0.5f);
    }
    std::string send()
    {
        tap("#send");
        return readAlert();
    }

    int completions = 0;
    std::function<void(bool)> completion = [this](bool signedIn) { completions += signedIn; };
};

TEST_F(AccountViews, ANewAddressSignsUp)
{
    show(EmailView::create(completion));
    enter("#email", " ann@post.org ");
    tap("#submit");
    driver->type("ann@post.com\n");
    driver->wait(0.5f);
    enter("#password", "abc");
    EXPECT_EQ(send(), getAppText("[msg]passwords do not match"));
    enter("#repeat", "abc");
    EXPECT_EQ(send(), getAppText("[msg]password too short"));
    enter("#password", kPassword);
    enter("#repeat", kPassword);
    EXPECT_EQ(send(), getAppText("[msg]emails do not match"));
    enter("#emailRepeat", kEmail);
    tap("#parent");
    EXPECT_EQ(send(), getAppText("[msg]not parent"));
    tap("#parent");
    send();
    tap("OK");
    EXPECT_EQ(accounts()->getEmail(), kEmail);
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(sees("#EmailView") || sees("#SignUpView"));
}

TEST_F(AccountViews, AKnownAddressSignsIn)
{
    makeEmailAccount();
    show(EmailView::create(completion));
    enter("#email", kEmail);
    tap("#submit");
    enter("#password", "guess");
    send();
    EXPECT_EQ(completions, 0);
    enter("#password", kPassword);
    send();
    tap("OK");
    EXPECT_EQ(completions, 1);
    EXPECT_FALSE(sees("#EmailView") || sees("#SignInView"));
}

TEST_F(AccountViews, AFirstPasswordNeedsNoAgreementAndARefusalKeepsTheView)
{
    makeEmailAccount();
    show(SignUpView::create(kEmail, true));
    driver->type("summer123\n");
    driver->wait(0.5f);
    enter("#repeat", "summer123");
    EXPECT_FALSE(sees("#emailRepeat") || sees("#parent"));
    EXPECT_NE(send(), "");
    EXPECT_TRUE(sees("#send"));
    EXPECT_FALSE(accounts()->isSignedIn());
}

TEST_F(AccountViews, LaterIsAskedTwice)
{
    show(EmailView::create(completion));
    for (const char* way : {"#later", "#stay", "#later", "#leave"}) tap(way);
    EXPECT_FALSE(sees("#EmailView"));
    EXPECT_EQ(completions, 0);
}

TEST_F(AccountViews, ANumberIsVerifiedOnceBeforeTheChineseSignUp)
{
    show(ChineseSMSAuthView::create(completion));
    EXPECT_EQ(send(), "请先输入手机号码");
    tap("#phone");
    driver->type(std::string(kNumber) + "\n");
    driver->wait(0.5f);
    tap("#ask");
    EXPECT_EQ(readAlert(), "此设备无法发送验证码");
    driver->getHost().phoneCodeAnswer = "sent";
    tap("#askInWords");
    EXPECT_EQ(readAlert(), "请在5分钟内输入验证码");
    EXPECT_THAT(driver->getHost().phoneCodes, testing::ElementsAre(testing::EndsWith(kNumber)));

    EXPECT_EQ(send(), "请输入验证码");
    enter("#code", "000000");
    EXPECT_EQ(send(), "请输入正确的验证码");
    enter("#code", "123456");
    send();
    for (const char* view : {"#SignInViewChina", "#ChineseSignupView"}) {
        tap("#other");
        EXPECT_TRUE(sees(view));
    }
    enter("#email", kEmail);
    enter("#password", kPassword);
    enter("#repeat", kPassword);
    send();
    tap("OK");
    EXPECT_EQ(completions, 1);
    EXPECT_TRUE(takesPassword(kEmail, kPassword));
}
