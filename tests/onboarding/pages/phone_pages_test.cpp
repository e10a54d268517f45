#include "tests/onboarding/parent.h"

class PhonePages : public Parent
{
protected:
    std::string askForCode(const std::string& number)
    {
        fill("#phone", number);
        tap("#ask");
        return readAlert();
    }
    void confirm(const std::string& code)
    {
        fill("#code", code);
        tap("#ok");
    }
};

TEST_F(PhonePages, ACodeComesOnceAMinuteAndHasSixDigits)
{
    open("signInWithSMS");
    EXPECT_FALSE(isEnabled("#ask"));
    EXPECT_EQ(askForCode(kNumber), getAppText("[signin]msg_pin_phone_sent"));
    driver->see("57 s");
    tap(getAppText("[signin]pin_number_resend"));
    EXPECT_EQ(readAlert(), describeError("CA36"));
    for (std::string code : {"12345", "1234567", "123456"}) {
        fill("#code", code);
        EXPECT_EQ(isEnabled("#ok"), code.size() == 6) << code;
    }
    driver->see("1 s", 60);
    driver->gone("1 s", 1.1f);
}

TEST_F(PhonePages, ACodeThatWasJustSentCanBeTypedOnAFreshPage)
{
    open("signInWithSMS");
    askForCode(kNumber);
    tap("#to-selectAccountType");
    tap("#buttonPhone");
    EXPECT_EQ(askForCode(kNumber), describeError("CA36"));
    confirm("123456");
    EXPECT_TRUE(sees("#agree"));
}

TEST_F(PhonePages, TheCountdownGoesOnInTheBackground)
{
    open("signInWithSMS");
    askForCode(kNumber);
    driver->see("57 s");
    driver->background();
    driver->setDate("2026-03-02 09:03");
    driver->foreground();
    driver->gone("57 s", 1.1f);
    EXPECT_FALSE(sees("56 s"));
}

TEST_F(PhonePages, AClockThatIsSetBackDelaysNoCode)
{
    open("signInWithSMS");
    askForCode(kNumber);
    driver->setDate("2026-03-02 01:00");
    driver->gone("60 s", 1.1f);
    EXPECT_EQ(askForCode(kNumber), getAppText("[signin]msg_pin_phone_sent"));
    driver->see("57 s");
}

TEST_F(PhonePages, AWrongNumberOrCodeIsMarked)
{
    open("signInWithSMS");
    EXPECT_EQ(askForCode("12"), describeError("CA32"));
    driver->wait(66);
    askForCode(kNumber);
    confirm("000000");
    EXPECT_EQ(readAlert(), describeError("CA38"));
    EXPECT_TRUE(isMarkedWrong("#code"));
    EXPECT_FALSE(isMarkedWrong("#phone"));
    EXPECT_FALSE(sees("#agree"));
}

TEST_F(PhonePages, AKnownNumberSignsInAlsoAfterANewOneAndTakesNoAddress)
{
    makePhoneAccount();
    open("selectAccountType");
    for (const char* way : {"#to-selectAccountType", "#buttonEmail"}) tap(way);
    fill("#email", "stranger@post.org");
    fill("#password", "guess");
    tap("#ok");
    readAlert();
    for (const char* way : {"#back", "#buttonPhone"}) tap(way);

    askForCode("13900000000");
    driver->wait(66);
    askForCode("+86 138-1234 5678"); // the same, as people write it
    confirm("123456");
    expectHome();
    EXPECT_EQ(accounts()->getAccountType(), "phone");
    EXPECT_EQ(accounts()->getEmail(), "");
}

TEST_F(PhonePages, TheSignUpRefusesAKnownNumber)
{
    makePhoneAccount();
    open("signUpWithPhone");
    EXPECT_EQ(askForCode(kNumber), getAppText("[signin]msg_phone_already_enrolled"));
    EXPECT_TRUE(isMarkedWrong("#phone"));

    EXPECT_EQ(askForCode("13900000000"), getAppText("[signin]msg_pin_phone_sent"));
    confirm("123456");
    tap("#agree");
    expectHome();
    EXPECT_EQ(accounts()->getAccountType(), "phone");
}

TEST_F(PhonePages, ANumberSignsInWithItsPassword)
{
    makePhoneAccount();
    open("signInWithPhone");
    fill("#phone", "13900000000");
    fill("#password", "guess");
    tap("#ok");
    EXPECT_TRUE(sees(getAppText("[signin]msg_phone_not_registered")));
    tap("#noticeOk");
    fill("#phone", kNumber);
    tap("#ok");
    EXPECT_EQ(readAlert(), describeError("CA06"));
    EXPECT_TRUE(isMarkedWrong("#password"));
    fill("#password", kPassword);
    tap("#ok");
    expectHome();
    EXPECT_TRUE(accounts()->isSignedIn());
}

TEST_F(PhonePages, OfflineThePageSaysSoAndGoesOnWorking)
{
    open("signInWithSMS");
    goOffline();
    EXPECT_NE(askForCode(kNumber), "");
    turnTo(server);
    EXPECT_EQ(askForCode(kNumber), getAppText("[signin]msg_pin_phone_sent"));
}

TEST_F(PhonePages, AChosenPasswordMustPassTheRulesBeforeTheAgreement)
{
    for (std::string password : {"abc", kPassword}) {
        open("signUpWithPhone2");
        fill("#password", password);
        fill("#repeat", password);
        tap("#ok");
        EXPECT_EQ(sees("#agree"), password == kPassword);
        EXPECT_EQ(sees(getAppText("Warning")), password != kPassword);
    }

    open("signUpWithPhone2");
    fill("#password", kPassword);
    fill("#repeat", kPassword);
    goOffline();
    tap("#ok");
    EXPECT_EQ(readAlert(), describeError("Internet Connection Failed")) << "the password isn't to blame";
}
