#include "parents/my_info_scene2.h"

#include "foundation/language_manager.h"
#include "foundation/vesk_font_manager.h"
#include "tests/parents/parents_area.h"
#include "ui/pie_progress_view.h"
#include "users/history_manager.h"

using MyInfo = ParentsArea;

TEST_F(MyInfo, ThePaceAndTheRingFollowTodaysSteps)
{
    struct Case {
        int steps, pace;
        float ring;
    };
    for (auto [steps, pace, ring] : {Case{0, 1, 0}, {3, 1, 0.6f}, {5, 2, 1}, {6, 3, 1}, {9, 4, 1}}) {
        HistoryManager::getInstance()->serverHistory["dailyStepToday"] = steps;
        open(MyInfoScene2::createScene);
        EXPECT_TRUE(sees(getAppText("[myinfo]pace_fall_" + std::to_string(pace)))) << steps;
        EXPECT_FLOAT_EQ(Finger::findAll<PieProgressView>(getLayer<Node>()).at(0)->getProgress(), ring);
    }
}

TEST_F(MyInfo, AddsUpAllDevices)
{
    child().playingTime = 3000;
    child().nonplayingTimeOthers = 725;
    child().numStars = 40;
    child().numStarsOthers = 2;
    open(MyInfoScene2::createScene);
    EXPECT_TRUE(sees("1:02") && sees("42") && sees("No mission played yet"));

    getLayer<MyInfoScene2>()->initUI(true);
    EXPECT_TRUE(sees("Challenges done") && sees("Challenge library"));
}

TEST_F(MyInfo, OffersTheOptionsThatFitTheLanguage)
{
    open(MyInfoScene2::createScene);
    touch("#left");
    EXPECT_TRUE(users->isLeftHanded() && !users->isUsingNumpad());
    for (bool on : {true, false}) {
        touch("#dyslexic");
        EXPECT_EQ(users->isUsingDyslexicFont(), on);
        EXPECT_EQ(VeskFontManager::getInstance()->isDyslexicFontApplied(), on);
    }
    for (std::string language : {"en", "de", "ko"}) {
        app->changeLanguage(LanguageManager::getLanguageType(language));
        driver->wait(0.1f);
        open(MyInfoScene2::createScene);
        EXPECT_EQ(sees("#metric"), language == "en");
        EXPECT_EQ(sees("#dyslexic"), language != "ko");
    }
}

TEST_F(MyInfo, TheNextGameHasItsKeypadUnderTheChosenHand)
{
    auto playAfter = [this](const std::string& option) {
        open(MyInfoScene2::createScene);
        touch(option);
        goHome();
        driver->startGame("Counting", 3);
        float x = driver->getPointOf("#key5").x;
        driver->goHome();
        return x;
    };
    float middle = Director::getInstance()->getWinSize().width / 2;
    EXPECT_GT(playAfter("#keypad"), middle);
    EXPECT_LT(playAfter("#left"), middle);
}
