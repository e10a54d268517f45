#include "games/patterns/sticky/sticky_scene.h"

#include "gamekit/guides/click_hand.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::Sticky;
using testing::ElementsAre;

// Cells: level, problem, shuffled, creatures, ready groups, in the ring, change, target, lowest, highest
class TalliesTest : public GameOnSheet<StickyScene>
{
protected:
    void play(const std::string& rows)
    {
        replace("games/sticky/levels.tsv", rows);
        driver->startGame("Tallies", 1);
        game = all<StickyScene>().at(0);
        driver->wait(1.5);
    }
    Vec2 place(size_t creature) { return game->getCreatures()[creature]->convertToWorldSpace({}); }
    void carry(size_t creature, Vec2 to)
    {
        driver->press(place(creature));
        driver->moveTo(to);
        driver->wait(0.6f);
    }
    void drop(size_t creature, Vec2 to)
    {
        carry(creature, to);
        driver->release();
        driver->wait(1);
    }
};

TEST_F(TalliesTest, WhoIsPutAnywhereIntoTheRingOrOutOfItStaysThere)
{
    play("1\t1\t\t5\t\t1\t\t5\n");
    int count = 1;
    for (Vec2 spot : {Vec2(640, 900), {1400, 1000}, {1024, 560}}) {
        drop(size_t(count), spot);
        EXPECT_EQ(game->getCount(), ++count);
    }
    drop(1, {1024, 330}); // below the bar
    EXPECT_EQ(game->getCount(), 3);
}

TEST_F(TalliesTest, ASwiftHandTakesThemInAndOut)
{
    play("1\t1\t\t6\t\t4\t\t6\n");
    driver->drag(place(5), {1024, 768}, 0.1f);
    driver->wait(1);
    EXPECT_EQ(game->getCount(), 5);
    size_t highest = 0;
    for (size_t creature : {1u, 2u, 3u})
        if (place(creature).y > place(highest).y) highest = creature;
    driver->drag(place(highest), {1024, 100}, 0.15f);
    driver->wait(1);
    EXPECT_EQ(game->getCount(), 4);
}

TEST_F(TalliesTest, TwoFingersBringTheFirstOneIn)
{
    play("1\t1\t\t5\t\t0\t\t5\n");
    Vec2 start = place(0);
    for (int finger : {0, 1}) {
        driver->press(start + Vec2(20 * float(finger), 0), finger);
        driver->wait(0.01f);
    }
    for (float way = 0.1f; way < 1; way += 0.1f)
        for (int finger : {0, 1}) driver->moveTo(start.lerp({1024, 900}, way), finger);
    for (int finger : {0, 1}) driver->release(finger);
    driver->wait(1);
    EXPECT_EQ(game->getCount(), 1);
}

TEST_F(TalliesTest, OnAPhoneTheNearestIsTakenFromFartherBesideIt)
{
    launch({.size = {2400, 1080}, .dpi = 420});
    play("1\t1\t\t8\t\t0\t\t8\n");
    for (size_t creature : {3u, 0u, 7u}) {
        driver->drag(place(creature) + Vec2(80, 85), {1706, 900}, 0.3f);
        driver->wait(1);
        EXPECT_TRUE(game->getCreatures()[creature]->isCounted()) << creature;
    }
}

TEST_F(TalliesTest, CreaturesJoinWithinArmsReachAndTheRingCountsWhenItIsLetGo)
{
    play("1\t1\t\t5\t\t2\t\t4\n1\t2\t\t\t\t\t\t3\n1\t3\t\t\t\t\t\t5\n");
    Vec2 home = place(4);
    drop(4, {1700, 900});
    EXPECT_EQ(game->getCount(), 2);
    EXPECT_LT(place(4).distance(home), 5);
    drop(4, place(0));
    drop(3, place(0));
    driver->wait(1);
    EXPECT_EQ(game->getTarget(), 3);

    carry(0, {1024, 100});
    EXPECT_EQ(game->getCount(), 3);
    EXPECT_FALSE(game->isSolving()) << "while one is held";
    driver->background();
    driver->foreground();
    driver->wait(3);
    EXPECT_EQ(game->getTarget(), 5);
    EXPECT_NEAR(place(0).y, home.y, 5);
    EXPECT_EQ(state().missedCount, 0);
}

TEST_F(TalliesTest, AReadyGroupComesAndGoesAsAWhole)
{
    play("1\t1\t\t6\t3,2,1\t\t\t6\n");
    float row = place(3).y;
    drop(0, place(0) + Vec2(30, 0));
    EXPECT_EQ(game->getCount(), 0) << "below the bar";
    drop(0, {1024, 900});
    drop(3, place(0));
    EXPECT_EQ(game->getCount(), 5);
    drop(4, {1024, 100});
    EXPECT_EQ(game->getCount(), 3);
    EXPECT_NEAR(place(3).y, row, 20);
}

TEST_F(TalliesTest, TheTutorialIsFinishedByFollowingTheHand)
{
    driver->startGame("Tallies", 0);
    game = all<StickyScene>().at(0);
    drop(2, {1024, 768});
    EXPECT_EQ(game->getCount(), 0) << "the hand doesn't point there";
    for (size_t creature : {0u, 1u, 0u}) {
        driver->wait(1.5);
        Vec2 from = place(creature), farthest = from;
        for (int moment = 0; moment < 40; ++moment, driver->wait(0.1f))
            for (ClickHand* hand : all<ClickHand>())
                if (hand->getPosition().distance(from) > farthest.distance(from)) farthest = hand->getPosition();
        drop(creature, farthest);
    }
    EXPECT_TRUE(state().problemStates[1]->solved);
}

TEST_F(TalliesTest, TargetsChangeWithinTheirBoundsOnAnySheet)
{
    play("1\t1\t\t9\t\t2\t3\n1\t2\t\t\t\t\t-1,1\t\t6\t9\n1\t3\t\t\t\t\t\t6,7\n"
         "2\t1\tTRUE\t9\t\t\t\t4\n2\t2\t\t\t\t\t\t4\n2\t3\t\t\t\t\t\t40\n");
    EXPECT_THAT(drawTalliesLevel(1).targets, ElementsAre(5, 6, 7));
    EXPECT_THAT(drawTalliesLevel(2).targets, ElementsAre(4, 9, 4));
    EXPECT_THAT(drawTalliesLevel(3).targets, ElementsAre());
    play("1\t1\t\t99999999999\t\t\t\t5\n");
    EXPECT_EQ(game->getCreatures().size(), 99u);
}

TEST(StickyFormationTest, RingsCloseAndChainsEnd)
{
    using enum StickyFormation::Type;
    for (auto type : {row, ellipse, snake, rowOfThree, triangle, circle, cluster}) {
        StickyFormation formation;
        formation.setFormation(4, type);
        bool isChain = type == row || type == snake || type == rowOfThree;
        int hands = 0;
        for (const auto& place : formation.getPlaces()) hands += (place.left >= 0) + (place.right >= 0);
        EXPECT_EQ(hands, isChain ? 6 : 8);
        formation.setFormation(25, type);
        const auto& places = formation.getPlaces();
        for (size_t i = 1; i < 25; ++i) EXPECT_GT(places.at(i).anchor.distance(places[i - 1].anchor), 80);
    }
}

TEST_F(TalliesTest, AReachedNumberFadesForASecondBeforeTheNextComes)
{
    play("1\t1\t\t3\t\t\t\t1\n1\t2\t\t\t\t\t\t3\n");
    Node* label = named("target");
    driver->tap(place(0));
    driver->wait(1.3f);
    EXPECT_TRUE(state().problemStates[0]->solved);
    EXPECT_EQ(game->getTarget(), 1);
    EXPECT_LT(label->getColor().r, 150);
    driver->wait(1.2f);
    EXPECT_EQ(game->getTarget(), 3);
    EXPECT_EQ(label->getColor(), Color::white);
}
