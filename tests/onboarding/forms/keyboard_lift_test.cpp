#include "onboarding/forms/keyboard_lift.h"

#include "onboarding/get_profile_info_simple.h"
#include "tests/onboarding/parent.h"

class OnAPhone : public Parent
{
protected:
    static Driver::Options describePhone()
    {
        Driver::Options phone;
        phone.size = {2400, 1080};
        phone.dpi = 420;
        return phone;
    }
    OnAPhone() : Parent(describePhone()) {}
    float getHeightOf(const std::string& what) { return driver->getPointOf(what).y / 1536; }
};

TEST_F(Parent, TheBoxInUseStandsAboveTheKeyboardOfATabletToo)
{
    open("signInWithSMS");
    fill("#phone", kNumber);
    tap("#ask");
    readAlert();
    fill("#code", "1");
    EXPECT_GT(driver->getPointOf("#code").y / 1536, KeyboardLift::kKeyboardShare);
}

TEST_F(OnAPhone, TheBoxInUseStandsAboveTheKeyboard)
{
    for (auto [scene, box] :
         {std::pair{Ref<Scene>(Onboarding201910::OnboardingScene::createScene("signUp", "title")), "#repeat"},
          {GetProfileInfoSimple::createScene(), "#month"}}) {
        open(scene);
        float rest = getHeightOf(box);
        fill(box, "1");
        EXPECT_GT(getHeightOf(box), KeyboardLift::kKeyboardShare) << box;
        driver->type("\n");
        driver->wait(0.5f);
        EXPECT_NEAR(getHeightOf(box), rest, 0.001) << box;
    }
}

TEST_F(OnAPhone, AButtonStaysUnderASlowFinger)
{
    open("signUp");
    fill("#repeat", "1");
    driver->press(driver->getPointOf("#ok"));
    driver->wait(1);
    driver->release();
    EXPECT_EQ(readAlert(), getAppText("[description]warningwrongemail"));
}

TEST_F(OnAPhone, ADoubleTapOnABoxPressesNothingThatComesUp)
{
    open("signUp");
    Vec2 box = driver->getPointOf("#repeat");
    for (int time = 0; time < 2; ++time) {
        driver->tap(box);
        driver->wait(0.15f);
    }
    EXPECT_EQ(driver->getPointOf("#repeat"), box);
    driver->wait(1);
    EXPECT_EQ(readAlert(), "");
    EXPECT_GT(getHeightOf("#repeat"), KeyboardLift::kKeyboardShare);
}
