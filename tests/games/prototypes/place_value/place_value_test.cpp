#include "games/prototypes/place_value/place_value_problem_bank.h"
#include "games/prototypes/place_value/place_value_scene.h"
#include "tests/gamekit/played_game.h"

using namespace PlaceValue;
using PlaceValuePlay = PlayedGame;

TEST_F(PlaceValuePlay, TheBankPassesOnEveryEntryAndTheSceneCountsThoseOfItsLevel)
{
    launch();
    Json::Value parameters = PlaceValue_ProblemBank().generateParameters(2);
    EXPECT_EQ(parameters["answers"].size(), 2u);
    EXPECT_EQ(parameters["group_collection"][0].size(), 2u);

    driver->openScene("PlaceValue");
    driver->wait(4);
    EXPECT_EQ(state().totalProblem, 3);
    dynamic_cast<PlaceValueScene*>(root())->onSolved();
    driver->wait(2);
    EXPECT_EQ(state().currentProblem, 1);
}
