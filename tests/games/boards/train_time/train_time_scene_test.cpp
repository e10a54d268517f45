#include "games/boards/train_time/train_time_scene.h"

#include "engine/scene/touch_screen.h"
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

TEST_F(TrainTimeTest, TwoFingersCarryACardEach)
{
    Node *right = named("card1"), *wrong = named("card7");
    Vec2 home = at(wrong);
    TouchScreen fingers;
    fingers.press(1, at(right));
    fingers.press(2, home);
    fingers.move(2, at(slots[1]));
    fingers.move(1, at(slots[0]));
    fingers.release(1, at(slots[0]));
    driver->wait(0.5f);
    EXPECT_TRUE(slots[0]->isMatch());
    EXPECT_EQ(at(wrong), at(slots[1]));
    fingers.release(2, at(slots[1]));
    driver->wait(0.5f);
    EXPECT_EQ(at(wrong), home);
    EXPECT_FALSE(slots[1]->isMatch());
}

// The train waits for the end of the spoken time.
using TrainTimeVoice = PlayedGame;

TEST_F(TrainTimeVoice, TheTrainLeavesWhateverBecomesOfTheVoice)
{
    struct Case {
        std::string language, useSoundEvent;
    };
    for (auto [language, useSoundEvent] : {Case{"en", "FALSE"}, {"zh-Hans", "FALSE"}, {"en", "TRUE"}})
        for (float untilBackground : {0.2f, 0.9f, 1.4f}) {
            SCOPED_TRACE(language + " " + useSoundEvent + " " + std::to_string(untilBackground));
            launch({.language = language});
            replace("games/traintime/levels.tsv", "1\t1\t1\t3\thour\t7\t0\n");
            replace("games/traintime/settings.tsv",
                    "imagePath\tgames/traintime/\nsoundPath\tgames/traintime/sound/\nuseSoundEvent\t" + useSoundEvent);
            driver->startGame("TrainTime", 1);
            driver->wait(2);
            driver->drag(at(named("card7")), at(named("slot7")), 0.1f);
            driver->wait(untilBackground);
            driver->background();
            driver->foreground();
            driver->wait(10);
            EXPECT_TRUE(driver->getSolver().isOver());
        }
}
