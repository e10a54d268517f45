#include "games/arithmetic/feeding_time/dizeda_vezod_scene.h"

#include "games/arithmetic/feeding_time/animal.h"
#include "games/arithmetic/feeding_time/leaf.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::DizedaVezod;

class FeedingTest : public PlayedGame
{
protected:
    static std::vector<size_t> countFruit()
    {
        std::vector<size_t> counts;
        for (Leaf* leaf : all<Leaf>()) counts.push_back(Finger::findAll<Sprite>(leaf->getPart("nodeObject")).size());
        return counts;
    }
};

TEST_F(FeedingTest, TheAnimalEatsTheGreaterSideOrBoth)
{
    using Counts = std::vector<size_t>;
    start("DizedaVezod", 1, 2);
    ASSERT_EQ(countFruit(), (Counts{3, 1}));
    for (auto [bubble, seconds, left] :
         {std::tuple{"#bubble0", 4.4f, Counts{0, 1}}, {"#bubble2", 4.4f, {1, 0}}, {"#bubble1", 3.6f, {0, 0}}}) {
        driver->tap(bubble);
        driver->wait(seconds);
        EXPECT_EQ(countFruit(), left) << bubble;
        driver->wait(3.2f);
    }
}

TEST_F(FeedingTest, TheAnimalDivesBeforeTheNextOneComes)
{
    start("DizedaVezod", 1, 2);
    driver->tap("#bubble0");
    driver->wait(5.2f);
    EXPECT_LT(all<Animal>().at(0)->getPart("all/body")->getScaleX(), 0.1f);
}

TEST_F(FeedingTest, NoLevelHasProductsWhichAreTaughtLater)
{
    start("DizedaVezod", 1, 0);
    for (int draw = 0; draw < 120; ++draw)
        for (const auto& [left, right] : loadProblems(1 + draw % 12))
            EXPECT_TRUE(left.formula.sign() != 'x' && right.formula.sign() != 'x') << "level " << 1 + draw % 12;
}

TEST_F(FeedingTest, TheHintShowsTheSignInPlaceOfTheBubbles)
{
    start("DizedaVezod", 1, 2);
    Vec2 wrong = at(named("bubble2"));
    driver->tap(wrong);
    AppController::getInstance()->showHint();
    EXPECT_TRUE(named("hint") && !named("bubble0"));
    driver->tap(wrong);
    EXPECT_EQ(misses(), 1);

    AppController::getInstance()->hideHint();
    driver->tap(wrong); // in the same frame, like the touch that ends the hint
    EXPECT_EQ(misses(), 1);
    driver->tap("#bubble0");
    AppController::getInstance()->showHint();
    EXPECT_FALSE(named("hint")) << "it is solved";
}
