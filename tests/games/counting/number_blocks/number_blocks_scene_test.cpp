#include "games/counting/number_blocks/number_blocks_scene.h"

#include "games/counting/number_blocks/number_blocks_object.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::NumberBlocks
{

using NumberBlocksTest = PlayedGame;

TEST_F(NumberBlocksTest, TheHandLeadsANewcomerUntilTheFirstBlockLies)
{
    start("NumberBlocks", 1, 5);
    NumberBlocksObject* ten = all<NumberBlocksScene>()[0]->getNextBlock();
    auto blocks = all<NumberBlocksObject>();
    NumberBlocksObject* ones = blocks[blocks[0] == ten];
    EXPECT_TRUE(named("tutorialHand"));

    driver->drag(at(ones), at(named("frame")));
    EXPECT_FALSE(named("tutorialHand"));
    driver->wait(1.5);
    EXPECT_LT(ones->getPosition().distance(ones->home), 1) << "it isn't their turn";
    EXPECT_TRUE(named("tutorialHand"));
    interruptDrag(at(ten), at(named("frame")));
    EXPECT_LT(ten->getPosition().distance(ten->home), 1);

    driver->drag(at(ten), at(named("frame")));
    driver->wait(3);
    EXPECT_FALSE(named("tutorialHand"));
    EXPECT_EQ(all<NumberBlocksScene>()[0]->getNextBlock(), ones);
    EXPECT_EQ(misses(), 0);
}

} // namespace HalvoGameCommon::NumberBlocks
