#include "tests/gamekit/played_game.h"

using SampleGamePlay = PlayedGame;

TEST_F(SampleGamePlay, ATypedAnswerIsJudged)
{
    start("SampleGame", 1, 4);
    for (std::string answer : {"8", "1"}) {
        dynamic_cast<VeskGameScene*>(root())->handleAnswerEntered(answer);
        driver->wait(2);
    }
    EXPECT_EQ(misses(), 1);
    EXPECT_EQ(state().currentProblem, 1);
}
