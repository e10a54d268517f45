#include "games/counting/basic_counting/basic_counting_scene.h"

#include "games/counting/basic_counting/basic_counting_object.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::BasicCounting
{

using BasicCountingTest = PlayedGame;

TEST_F(BasicCountingTest, AChildErrsAndTheHintNumbersTheTreats)
{
    start("CountingMC", 5, 4);
    driver->tap(named("treat1")->convertToWorldSpace({}));
    EXPECT_EQ(misses(), 0);
    driver->getSolver().solveWrong();
    EXPECT_EQ(misses(), 1);

    auto* scene = all<BasicCountingScene>()[0];
    auto treats = all<BasicCountingObject>();
    scene->showHint();
    EXPECT_EQ(Finger::findAll<Label>(treats.back()).at(0)->getString(), std::to_string(treats.size()));
    scene->hideHint();
    EXPECT_THAT(Finger::findAll<Label>(treats.back()), testing::IsEmpty());
}

} // namespace HalvoGameCommon::BasicCounting
