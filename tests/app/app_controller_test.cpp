#include "app/app_controller.h"

#include "engine/services/key_value_store.h"
#include "foundation/spine_util.h"
#include "tests/app/small_games.h"

TEST_F(AppRun, OnlySkeletonsOfTheNextSceneStayLoaded)
{
    const std::string kFolder = "title/spine202308/davadade_title_",
                      kAtlas = "title/spine202308/davadade_title_ani.atlas";
    settle();
    app->replaceScene([&] {
        auto* scene = createScene("next");
        scene->addChild(SpineUtil::createSkeletonAnimation(kFolder + "back.json", kAtlas));
        return scene;
    });
    EXPECT_EQ(settle(), "next");
    EXPECT_TRUE(SpineUtil::findCache(kFolder + "back.json"));
    EXPECT_FALSE(SpineUtil::findCache(kFolder + "front.json"));
}

TEST_F(AppRun, AGameKeepsWhatTheMenuShows)
{
    driver->startGame("FishTank");
    EXPECT_TRUE(SpineUtil::findCache("title/spine202308/davadade_title_back.json"));
    driver->pressBack();
    settle();
    EXPECT_NO_THROW(driver->see("#go", 0));
}

TEST_F(AppRun, WithoutANextSceneTheOldOneGoesOn)
{
    settle();
    driver->wait(1);
    app->replaceScene([] { return nullptr; });
    EXPECT_EQ(settle(), "TitleScene3");
    driver->tap("#go");
    EXPECT_NE(settle(), "TitleScene3");
}

TEST_F(AppRun, SlidesBackThroughTheScenesThatWait)
{
    settle();
    for (const char* name : {"one", "two"}) {
        app->handleSlideInScene(createScene(name));
        EXPECT_EQ(settle(), name);
    }
    app->handleSlideOutScene(true);
    EXPECT_EQ(settle(), "one");
    app->handleSlideOutScene(false);
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_NO_THROW(driver->see("#go", 0));
    EXPECT_EQ(director->getStackSize(), 1);
}

TEST_F(AppRun, NoSceneWaitsBehindTheHomeScene)
{
    settle();
    app->handleSlideInScene(createScene("one"));
    settle();
    app->handleTransitionToTitlePage();
    settle();
    director->pushScene(createScene("two"));
    settle();
    app->handleSlideOutScene(true);
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_EQ(director->getStackSize(), 1);
}

TEST_F(AppRun, ALinkWaitsForTheHomeScene)
{
    app->deepLinkOpenUrl("davadade://play");
    EXPECT_EQ(app->pendingDeepLink, "davadade://play");
    settle();
    driver->wait(2);
    EXPECT_EQ(app->pendingDeepLink, "");
}

TEST_F(AppRun, ChangesItsLanguage)
{
    settle();
    app->changeLanguage(8);
    EXPECT_EQ(settle(), "TitleScene3");
    EXPECT_EQ(GameController::getInstance()->languageCode, "ko");
    auto paths = Files::getInstance()->getOriginalSearchPaths();
    EXPECT_EQ(paths.front(), "");
    EXPECT_EQ(paths.back(), Files::getInstance()->getWritablePath()) << "what is packaged comes first";
    EXPECT_TRUE(std::count(paths.begin(), paths.end(), "Localization_Sounds/DaysOfWeek/ko.lproj"));
}

TEST_F(AppRun, SchoolSettingsAreForSchools)
{
    app->setBGMOn(false);
    app->setSchoolTimerOn(true);
    app->setSchoolTimerLength(20);
    app->saveDefaults();
    app->loadDefaults();
    EXPECT_FALSE(app->getBGMOn());
    EXPECT_FALSE(app->schoolTimerOn);
    EXPECT_EQ(app->schoolTimerLength, 10);
    EXPECT_EQ(KeyValueStore::getInstance()->getInt("school_setting_timer_length"), 20);
    app->setBGMOn(true);
}

TEST(AppControllerTest, CountsStarsAsTheResultShowsThem)
{
    const auto* app = AppController::getInstance(); // with it comes the responder
    VeskGameStateCC& state = *GameController::getInstance()->responder->gameState;
    for (auto [perfect, missed, hinted, stars] : {std::array{6, 2, 3, 5}, {0, 0, 3, 0}}) {
        state.perfectCount = perfect;
        state.missedCount = missed;
        state.hintedCount = hinted;
        EXPECT_EQ(app->getStarsCollected(), stars);
    }
    state.clear();
}

struct Screen {
    float width, height;
    int dpi;
    bool isPhone;
};
class Screens : public testing::TestWithParam<Screen>
{
};

TEST_P(Screens, PhonesHaveAHigherTitleBar)
{
    Driver::Options options;
    options.size = {GetParam().width, GetParam().height};
    options.dpi = GetParam().dpi;
    Driver driver(std::make_unique<DavaDadeApplication>(), options);
    EXPECT_EQ(AppController::getInstance()->isThisPhone(), GetParam().isPhone);
    EXPECT_EQ(GameController::getInstance()->playAreaSize.height, GetParam().isPhone ? 1416 : 1440);
}

INSTANTIATE_TEST_SUITE_P(Devices, Screens,
                         testing::Values(Screen{2400, 1080, 100, true},  // wide
                                         Screen{1920, 1200, 354, true},  // 6.4 inches
                                         Screen{2048, 1536, 264, false}, // 9.7 inches
                                         Screen{1900, 1000, 300, false}));
