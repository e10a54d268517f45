#include "onboarding/get_profile_info_simple.h"

#include "tests/onboarding/parent.h"
#include "ui/text/vesk_edit_box.h"

class FirstProfile : public Parent
{
protected:
    FirstProfile()
    {
        UserManagerCC::getInstance()->removeAllUsers();
        AppController::getInstance()->startPlay();
        driver->wait(1);
    }
    void expectRefusal(const std::string& key)
    {
        tap("#next");
        EXPECT_TRUE(sees(getAppText(key))) << key;
        tap("OK");
    }
};

TEST_F(FirstProfile, ForgetsADateThatCannotBe)
{
    struct Case {
        const char *box, *typed, *kept;
    };
    for (auto [box, typed, kept] : {Case{"#year", "1999", ""},
                                    {"#year", "2027", ""},
                                    {"#year", "2026", "2026"},
                                    {"#month", "0", ""},
                                    {"#month", "13", ""},
                                    {"#month", "01", "01"}}) {
        fill(box, typed);
        driver->tap(Vec2(1000, 1250));
        EXPECT_EQ(dynamic_cast<VeskEditBox&>(*driver->see(box)).getString(), kept) << typed;
    }
}

TEST_F(FirstProfile, NeedsANameAndABirthdayAndKeepsThem)
{
    fill("#name", " Your Name ");
    expectRefusal("[msg]enter_name");
    fill("#name", "{Mia}");
    fill("#year", "2021");
    fill("#month", "13");
    expectRefusal("[description]dob_empty");
    EXPECT_TRUE(sees("{Mia}"));
    EXPECT_EQ(child()->user.name, "Your Name");

    fill("#month", "1");
    tap("#next");
    driver->see("Level C selected");
    EXPECT_EQ(child()->user.name, "{Mia}");
    EXPECT_EQ(UserManagerCC::getInstance()->getUserInfoList().size(), 1u);
}
