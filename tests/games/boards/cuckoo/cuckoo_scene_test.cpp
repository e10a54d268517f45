#include "games/boards/cuckoo/cuckoo_scene.h"

#include <set>

#include "games/boards/cuckoo/cuckoo_hole.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::Cuckoo;

TEST(CuckooSequence, GoesInEvenStepsOnTheDial)
{
    std::set<std::vector<int>> seen;
    for (int run = 0; run < 200; ++run) seen.insert(drawSequence(5));
    EXPECT_EQ(seen, (std::set<std::vector<int>>{{1, 2, 3, 4, 5}, {2, 3, 4, 5, 6}, {1, 3, 5, 7, 9}, {2, 4, 6, 8, 10}}));
}

TEST(CuckooSequence, IsAnotherOneEachTime)
{
    std::vector<int> last;
    for (int stage = 0; stage < 100; ++stage) {
        std::vector<int> next = drawSequence(4, last);
        ASSERT_NE(next, last);
        last = next;
    }
    EXPECT_EQ(drawSequence(12, drawSequence(12)).size(), 12u) << "there is no other";
}

class CuckooTest : public PlayedGame
{
protected:
    void watch(int level)
    {
        start("Cuckoo", level, 1);
        scene = all<CuckooScene>().at(0);
        driver->tap("#ready");
        driver->wait(3.5f);
    }
    CuckooHole* hole(size_t index) { return scene->getHole(scene->getSequence()[index]); }
    void touch(size_t index) { driver->tap(hole(index)->convertToWorldSpace({})); }

    CuckooScene* scene = nullptr;
};

TEST_F(CuckooTest, TheFirstLevelsTakeAnyOrder)
{
    watch(2);
    for (size_t index : {2, 2, 0, 1}) touch(index);
    driver->wait(1);
    EXPECT_TRUE(state().problemStates[0]->solved);
    EXPECT_EQ(misses(), 0);
}

TEST_F(CuckooTest, NothingCountsAfterAMissAndTheGameIsLost)
{
    watch(6);
    for (size_t index : {1, 2, 0}) touch(index);
    EXPECT_EQ(misses(), 1);
    EXPECT_FALSE(hole(0)->solved);
    driver->wait(1.2f);
    EXPECT_TRUE(driver->getSolver().isOver());
    EXPECT_FALSE(state().problemStates[0]->solved);
}

TEST_F(CuckooTest, WhoTapsAlongWhileTheNumbersAreCalledMayStillAnswer)
{
    start("Cuckoo", 9, 1);
    scene = all<CuckooScene>().at(0);
    driver->tap("#ready");
    driver->wait(1);
    for (size_t index : {0, 1, 2}) touch(index), driver->wait(0.6f);
    ASSERT_TRUE(scene->isAnswering());
    EXPECT_EQ(misses(), 0);
    for (size_t index : {0, 1, 2}) touch(index);
    driver->wait(1.5f);
    EXPECT_TRUE(state().problemStates[0]->solved);
}

TEST_F(CuckooTest, WhoTappedAlongAnswersInOrderAllTheSame)
{
    struct Case {
        float pause;
        size_t index;
        int misses;
    };
    for (auto [pause, index, expected] : {Case{0.1f, 2, 0}, {0.1f, 1, 1}, {1.5f, 2, 1}}) {
        start("Cuckoo", 9, 1);
        scene = all<CuckooScene>().at(0);
        driver->tap("#ready");
        for (size_t along : {0, 1, 2}) driver->wait(0.7f), touch(along);
        while (!scene->isAnswering()) driver->wait(0.05f);
        driver->wait(pause);
        touch(index);
        EXPECT_EQ(misses(), expected) << pause << " " << index;
    }
}

TEST_F(CuckooTest, WhoTappedAlongMayBeginAnewALittleEarly)
{
    start("Cuckoo", 9, 1);
    scene = all<CuckooScene>().at(0);
    driver->tap("#ready");
    for (size_t along : {0, 1, 2}) driver->wait(0.6f), touch(along);
    driver->wait(0.1f);
    touch(0);
    while (!scene->isAnswering()) driver->wait(0.05f);
    for (size_t index : {1, 2, 0, 1, 2}) touch(index);
    EXPECT_EQ(misses(), 0);
    EXPECT_TRUE(hole(2)->solved);
}

TEST_F(CuckooTest, AMissAfterAClearedStageIsNoWin)
{
    watch(1);
    driver->getSolver().solve();
    driver->getSolver().solveWrong();
    driver->wait(1.2f);
    EXPECT_TRUE(driver->getSolver().isOver());
    EXPECT_FALSE(state().currentProblemState->solved) << "brain power books a game by its last problem";
}

TEST_F(CuckooTest, AFingerThatSlidesOffIsNotJudged)
{
    watch(6);
    Vec2 wrong = hole(1)->convertToWorldSpace({});
    driver->drag(wrong, wrong + Vec2(140, 0));
    interruptDrag(wrong, wrong);
    EXPECT_EQ(misses(), 0);
}

TEST_F(CuckooTest, ATapAtTheRimMaySlipOffTheHole)
{
    watch(6);
    for (size_t index : {0, 1}) {
        Vec2 rim = hole(index)->convertToWorldSpace({0, 125});
        driver->drag(rim, rim + Vec2(0, 30), 0.1f);
        EXPECT_TRUE(hole(index)->solved);
    }
}

TEST_F(CuckooTest, TwoHandsThatOverlapAnswerInTheOrderOfTheirTaps)
{
    watch(6);
    for (int hand : {0, 1}) driver->press(hole(size_t(hand))->convertToWorldSpace({}), hand);
    for (int hand : {1, 0}) driver->release(hand);
    EXPECT_EQ(misses(), 0);
    EXPECT_TRUE(hole(0)->solved && hole(1)->solved);
}

TEST_F(CuckooTest, ShowsTheSequenceAgainAndKeepsWhatWasFound)
{
    watch(6);
    touch(0);
    driver->wait(4.5f);
    EXPECT_FALSE(named("again"));
    driver->wait(1);
    driver->tap("#again");
    EXPECT_FALSE(scene->isAnswering());
    EXPECT_TRUE(named("card3"));
    driver->wait(3);
    EXPECT_EQ(hole(0)->getChildByName("light")->getOpacity(), 255);
    EXPECT_EQ(hole(1)->getChildByName("light")->getOpacity(), 0);
    touch(1), touch(2);
    driver->wait(1.5f);
    EXPECT_TRUE(state().problemStates[0]->solved);
}

TEST_F(CuckooTest, TheAgainButtonReturnsAfterAStageThatWasClearedBesideIt)
{
    watch(1);
    driver->see("#again");
    driver->wait(0.5f);
    touch(0), touch(1);
    driver->wait(5.5f);
    EXPECT_FALSE(named("again"));
    driver->tap("#ready");
    driver->see("#again");
}
