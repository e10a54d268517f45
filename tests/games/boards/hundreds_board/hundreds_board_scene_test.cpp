#include "games/boards/hundreds_board/hundreds_board_scene.h"

#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::HundredsBoard;

class HundredsBoardTest : public PlayedGame
{
protected:
    // 10 less than 17, on a board of twenty
    void begin(Driver::Options options = {.language = "en"})
    {
        launch(options);
        replace("games/hundredsboard/levels.tsv", "1\t20\t\tless\t10\t17\n1\t\t\tfind\t\t3\n");
        driver->startGame("HundredsBoard", 1);
        driver->wait(2);
    }
    static HundredsBoardScene* scene() { return all<HundredsBoardScene>().at(0); }
    static Node* tile(int number) { return named("tile" + std::to_string(number)); }
};

TEST_F(HundredsBoardTest, AsksAndShowsHowUntilATileIsTouched)
{
    begin();
    driver->see("What is 10 less than 17?");
    EXPECT_TRUE(named("guide"));
    driver->tap(at(tile(2)));
    EXPECT_FALSE(named("guide"));
    EXPECT_TRUE(named("base2"));

    scene()->showHint();
    EXPECT_TRUE(tile(7)->getChildByName("hint"));
    scene()->hideHint();
    EXPECT_FALSE(named("hint"));
}

TEST_F(HundredsBoardTest, ATileIsJudgedWhileStillHeldAndAWrongOneComesBack)
{
    begin();
    Vec2 home = at(tile(8)), covered = at(tile(21));
    driver->press(home);
    driver->moveTo(at(named("slot")));
    driver->wait(1);
    driver->release();
    EXPECT_FALSE(scene()->takesTiles());
    driver->wait(0.7f);
    EXPECT_EQ(misses(), 1);
    EXPECT_TRUE(scene()->takesTiles()); // the right one needn't wait for this one
    EXPECT_NE(at(tile(8)), home);
    driver->wait(1.5f);
    EXPECT_EQ(at(tile(8)), home);

    driver->drag(covered, at(named("slot")));
    EXPECT_EQ(at(tile(21)), covered);
    driver->drag(at(tile(7)), at(named("slot")));
    driver->see("Find the number 3.");
}

TEST_F(HundredsBoardTest, ACancelledTouchSendsTheTileHome)
{
    begin();
    Vec2 home = at(tile(7));
    interruptDrag(home, home - Vec2(0, 400));
    EXPECT_EQ(at(tile(7)), home);
    EXPECT_EQ(misses(), 0);
    EXPECT_TRUE(scene()->takesTiles());
}

TEST_F(HundredsBoardTest, IsMirroredForTheLeftHand)
{
    begin({.leftHanded = true});
    EXPECT_EQ(at(named("slot")).x, 305);
    EXPECT_EQ(at(tile(1)).x, 721.5f);
}
