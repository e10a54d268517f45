#include <filesystem>
#include <unistd.h>

#include "tests/rewards/running_game.h"

class Restart : public RunningGame
{
protected:
    ~Restart() override
    {
        driver = nullptr;
        std::filesystem::remove_all(home);
    }
    void launch()
    {
        Driver::Options options;
        options.home = home;
        driver = nullptr;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
    }

    std::string home = testing::TempDir() + "davadade-restart-" + std::to_string(getpid());
    UserManagerCC* children = UserManagerCC::getInstance();
};

TEST_F(Restart, TheAppComesBackWithItsChildAndAllThatItWon)
{
    launch();
    start(2);
    for (int i = 0; i < 2; ++i) {
        solve();
        responder()->onNextProblem();
    }
    responder()->onGameComplete();
    children->setLeftHanded(true);
    children->missionProgressed("2");
    children->captureMonster("A.M.1", responder()->gameState, "quiz");
    std::string id = children->currentUserId;
    int stars = getStars();
    ASSERT_GT(stars, 0);
    app()->handleGameQuitImmediately();

    launch();
    start();
    EXPECT_EQ(children->userIds, std::vector{id});
    EXPECT_EQ(getStars(), stars);
    EXPECT_TRUE(children->isFreechoiceCleared("Counting", 1));
    EXPECT_EQ(children->getMissionProgress("2"), 1);
    EXPECT_TRUE(children->isMonsterCaptured("A.M.1"));
    EXPECT_TRUE(GameController::getInstance()->leftHanded);
}
