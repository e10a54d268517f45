#include "rewards/complete_scene.h"

#include <gmock/gmock.h>

#include "menus/titlebar.h"
#include "tests/rewards/running_game.h"

using testing::ElementsAre;

// The result of a game with so many stars
class ResultTest : public RunningGame
{
protected:
    void win(int stars)
    {
        start(stars);
        for (int i = 0; i < stars; ++i) solve();
        responder()->onGameComplete();
    }
    std::vector<int> getStarPlaces()
    {
        std::vector<int> places;
        Node* result = driver->see("#CompleteScene")->getChildren()[0];
        for (auto& star : driver->see("#stars")->getChildren())
            places.push_back(int(result->convertToNodeSpace(star->convertToWorldSpace({58, 58})).x));
        return places;
    }
};

TEST_F(ResultTest, StarsStandInTheMiddle)
{
    for (auto [stars, places] : {std::pair(1, std::vector<int>{1024}), {2, {964, 1084}}, {3, {904, 1024, 1144}}}) {
        win(stars);
        driver->wait(2);
        EXPECT_EQ(getStarPlaces(), places);
        driver->tap("#done");
        driver->wait(1);
    }
    win(20);
    driver->wait(5);
    EXPECT_GT(getStarPlaces().front(), 400) << "on the board";
}

TEST_F(ResultTest, CanBeLeftEarlyAndOnce)
{
    win(5);
    driver->wait(0.5f);
    driver->tap("#done");
    EXPECT_TRUE(app()->isInGame) << "one of the game's last taps";
    driver->wait(0.5f);
    driver->tap("#done");
    EXPECT_FALSE(app()->isInGame);
    int scenes = Director::getInstance()->getStackSize();
    driver->pressBack();
    driver->see("#TitleScene3");
    EXPECT_EQ(Director::getInstance()->getStackSize(), scenes);
    EXPECT_EQ(getStars(), 5);
}

TEST_F(ResultTest, TheBackKeyDoesNotQuitAFinishedGame)
{
    win(2);
    driver->wait(1);
    app()->gameJustCompleted = false;
    driver->pressBack();
    EXPECT_TRUE(app()->gameJustCompleted);
    driver->see("#TitleScene3");
}

TEST_F(ResultTest, APieceOfTheMapComesOnTop)
{
    win(1);
    driver->wait(1);
    static_cast<CompleteScene*>(driver->see("#CompleteScene")->getChildren()[0].get())->showMapPiecePopup();
    driver->wait(1);
    driver->tap("继续");
    driver->wait(1);
    EXPECT_FALSE(app()->isInGame);
}
