#include "games/boards/train_time/train_time_scene.h"

#include "games/boards/train_time/train.h"
#include "games/boards/train_time/train_time_card.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::TrainTime;

// One train, at 11:11, with ten cards
class TrainTimeTest : public PlayedGame
{
protected:
    TrainTimeTest()
    {
        launch();
        replace("games/traintime/levels.tsv", "1\t1\t3or4\t10\t\t11\t11\n");
        driver->startGame("TrainTime", 1);
        driver->wait(2);
        slots = all<TrainTimeScene>().at(0)->getTrain()->getSlots();
    }

    std::vector<TrainTimeCard*> slots;
};

TEST_F(TrainTimeTest, ALaidDigitComesAgainAndAShortLevelEnds)
{
    EXPECT_FLOAT_EQ(named("hourHand")->getRotation(), 335.5f);
    EXPECT_FLOAT_EQ(named("minuteHand")->getRotation(), 11 * 360 + 66);
    Vec2 home = at(named("card1"));
    for (TrainTimeCard* slot : slots) {
        EXPECT_FALSE(state().problemStates[0]->solved);
        driver->drag(home, at(slot));
        driver->wait(0.5f);
    }
    EXPECT_TRUE(state().problemStates[0]->solved);
    driver->getSolver().solveAll();
}

TEST_F(TrainTimeTest, AWrongOrCancelledCardGoesHomeWithoutAMiss)
{
    Node* card = named("card7");
    Vec2 home = at(card);
    driver->drag(home, at(slots[0]));
    driver->wait(0.5f);
    EXPECT_EQ(at(card), home);
    interruptDrag(home, at(slots[0]));
    EXPECT_EQ(at(card), home);
    EXPECT_FALSE(slots[0]->isMatch());
    EXPECT_EQ(misses(), 0);
}
