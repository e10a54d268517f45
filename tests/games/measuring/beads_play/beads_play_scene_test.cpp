#include "games/measuring/beads_play/beads_play_scene.h"

#include "games/measuring/beads_play/bead_rope.h"
#include "games/measuring/beads_play/beads_play_beads.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::BeadsPlay;

class BeadsPlayTest : public PlayedGame
{
protected:
    static BeadsPlayScene* scene() { return all<BeadsPlayScene>().at(0); }
    static BeadsPlayBeads* bead(size_t i) { return scene()->getBeads().at(i); }
    static Vec2 head() { return at(named("ropeHead")); }
    static std::string textOn(Node* bead) { return Finger::findAll<Label>(bead).back()->getString(); }

    // The bead is laid in the head's way.
    void meet(size_t i)
    {
        bead(i)->setPosition(head() + Vec2(0, 100));
        Vec2 from = head();
        driver->press(from);
        driver->moveTo(from + Vec2(0, 20));
        driver->release();
    }
};

TEST_F(BeadsPlayTest, EveryRowRunsThroughItsLevelsTable)
{
    start("BeadsPlay", 1, 0);
    for (int level = 1; int table : {2, 5, 10, 3, 4, 6, 7, 8, 9}) {
        for (int run = 0; run < 12; ++run)
            for (const Problem& problem : drawProblems(level)) {
                EXPECT_EQ(getMultiplier(problem), table);
                for (int times = 1; const std::string& cell : problem)
                    EXPECT_EQ(calculateExpression(cell), table * times++) << cell;
            }
        EXPECT_EQ(drawProblems(level++).size(), 3u);
    }
}

TEST(BeadsFormTest, AWrongBeadShowsItsOtherFormWhereItHasOne)
{
    EXPECT_EQ(getOtherForm("3×4", 12, 3), "12");
    EXPECT_EQ(getOtherForm("12", 12, 3), "3×4");
    EXPECT_EQ(getOtherForm("35", 35, 3), "35");
    EXPECT_EQ(getOtherForm("36", 36, 3), "36");
    EXPECT_EQ(getOtherForm("0", 0, 0), "0");
}

TEST(RopeChainTest, ItStaysInOnePieceBehindTheHeadAndRestsWithIt)
{
    RopeChain chain({1024, 600}, 2048);
    auto before = chain.getVertices();
    chain.follow({1030, 600}, 10);
    EXPECT_EQ(chain.getVertices(), before);
    Vec2 head;
    for (float angle = 0; angle < 12; angle += 0.1f) {
        head = Vec2(1024, 600) + Vec2(std::sin(angle), 1 - std::cos(angle)) * 400;
        chain.follow(head, 400);
    }
    const auto& vertices = chain.getVertices();
    EXPECT_LT(vertices[0].distance(head), 3);
    for (size_t i = 1; i < vertices.size(); ++i) EXPECT_LT(vertices[i].distance(vertices[i - 1]), 20) << i;
}

TEST_F(BeadsPlayTest, ABeadOutOfTurnIsPushedAwayAndIsNoMiss)
{
    start("BeadsPlay", 4, 3);
    for (int pushes = 0; pushes < 2; ++pushes) {
        meet(2);
        Vec2 met = at(bead(2));
        driver->wait(0.3f);
        EXPECT_GT(at(bead(2)).y, met.y + 100);
        EXPECT_EQ(textOn(bead(2)), "3×3");
    }
    driver->wait(1.2f);
    EXPECT_EQ(textOn(bead(2)), "9");
    EXPECT_EQ(scene()->countThreaded(), 0u);
    EXPECT_EQ(misses(), 0);
}

TEST_F(BeadsPlayTest, ABeadPushedIntoACornerStaysInSight)
{
    constexpr Rect kReadable{0, 0, 2048, 1400}; // the title bar begins at 1440
    for (auto [y, behind] : {std::pair(200.f, 270.f), {1240.f, 1170.f}}) {
        start("BeadsPlay", 1, 4);
        bead(2)->setPosition({200, y});
        driver->drag(head(), {270, behind}, 0.4f);
        for (int i = 0; i < 40; ++i, driver->wait(0.05f)) EXPECT_TRUE(kReadable.contains(at(bead(2)))) << i;
        EXPECT_LT(at(bead(2)).x, 180) << "it was pushed";
    }
}

TEST_F(BeadsPlayTest, TheHandShowsTheFirstBeadToAChildWhoWaits)
{
    start("BeadsPlay", 1, 0);
    Node* hand = driver->see("#tutorialHand");
    driver->wait(0.75f);
    EXPECT_LT(hand->getPosition().distance(at(bead(0))), 5);
    driver->gone("#tutorialHand");
    driver->see("#tutorialHand");
    driver->tap(head());
    EXPECT_FALSE(named("tutorialHand"));
}

TEST_F(BeadsPlayTest, ASwiftFingerMeetsTheBeadsToo)
{
    start("BeadsPlay", 1, 4);
    Vec2 wrong = at(bead(2));
    driver->drag(head(), wrong, 0.2f);
    driver->wait(1);
    EXPECT_GT(at(bead(2)).distance(wrong), 50);
    EXPECT_EQ(scene()->countThreaded(), 0u);
    driver->drag(head(), at(bead(0)), 0.2f);
    driver->wait(1);
    EXPECT_EQ(scene()->countThreaded(), 1u);
}

TEST_F(BeadsPlayTest, AHeadThatIsLeftAtTheEdgeComesBackAlsoAfterACancelledTouch)
{
    start("BeadsPlay", 2, 3);
    interruptDrag(head(), {1000, 10});
    driver->wait(2);
    EXPECT_GT(head().y, 120);
    EXPECT_TRUE(scene()->canDrag());
}

TEST_F(BeadsPlayTest, TheTenthBeadEndsTheProblemOnceAndTheRopeTellsTheTable)
{
    start("BeadsPlay", 4, 3);
    for (int problem = 0; problem < 2; ++problem) driver->getSolver().solve();
    driver->wait(12);
    ASSERT_EQ(scene()->getBeads().size(), 12u);
    for (int moves = 0; scene()->isOpen() && moves < 50; ++moves) driver->getSolver().step();
    meet(10);
    EXPECT_EQ(scene()->countThreaded(), 10u);
    driver->see("3×1");
    driver->see("3×10");
    driver->wait(0.6f);
    for (size_t i = 1; i < 10; ++i) {
        EXPECT_EQ(textOn(bead(i)), std::to_string(3 * (i + 1)));
        EXPECT_LT((at(bead(i)) - at(bead(i - 1))).distance({140, 0}), 5) << i;
    }
    EXPECT_EQ(bead(10)->getScale(), 0);
}

TEST_F(BeadsPlayTest, ASkipAfterTheLastBeadSolvesNothingMore)
{
    launch({.debug = true});
    driver->startGame("BeadsPlay", 1);
    driver->wait(3);
    for (size_t i = 0; i < scene()->getBeads().size(); ++i) meet(i);
    ASSERT_FALSE(scene()->isOpen());
    driver->tap("#nSkipBtn");
    driver->wait(12);
    EXPECT_EQ(state().getCurrentProblem(), 1);
}
