#include "onboarding/level_select_scene.h"

#include "daily/daily_v2_manager.h"
#include "tests/onboarding/parent.h"

using Onboarding201910::LevelSelectScene;

class LevelChoice : public Parent
{
protected:
    LevelChoice()
    {
        if (!child()) UserManagerCC::getInstance()->createDefaultUser();
    }
    void slideIn()
    {
        AppController::getInstance()->handleSlideInScene(LevelSelectScene::createScene(LevelSelectScene::OverProfile));
        driver->wait(3);
    }
};

TEST_F(LevelChoice, WithoutABirthdayNothingIsProposedAndADragChoosesNothing)
{
    slideIn();
    driver->drag({1200, 800}, {900, 800});
    driver->wait(2);
    tap("#confirm");
    EXPECT_EQ(readAlert(), getAppText("[user]daily_level_select"));

    tap("#level-c");
    EXPECT_EQ(child()->user.dailyInfo.dailyLevel, 0);
    tap("#confirm");
    EXPECT_EQ(child()->user.dailyInfo.dailyLevel, 3);
    expectHome();
}

TEST_F(LevelChoice, TheStoredLevelIsInViewAndBackKeepsIt)
{
    child()->user.birthYear = 2023;
    DailyV2Manager::getInstance()->setLevel(8);
    slideIn();
    EXPECT_TRUE(sees("Level H selected"));
    tap("#level-g");
    driver->pressBack();
    expectHome();
    EXPECT_EQ(child()->user.dailyInfo.dailyLevel, 8);
}

TEST_F(LevelChoice, LeadsBackToTheProfileAlsoAfterAFirstStartThatWasCutShort)
{
    AppController::getInstance()->startPlay();
    driver->wait(1);
    EXPECT_TRUE(sees("#next"));
    AppController::getInstance()->handleBackToTitle();
    driver->wait(1);
    slideIn();
    tap("#level-c");
    tap("#confirm");
    expectHome();
}
