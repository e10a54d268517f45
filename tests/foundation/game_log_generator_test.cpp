/*
 * Checks the notes on problems: answers, their times and how they are handed over. The generator
 * is a singleton, so the fixture starts with init(), and its destructor takes what is left with
 * getJsonString(), which also ends the session.
 */
#include "foundation/game_log_generator.h"

#include <json/value.h>

#include "foundation/json_text.h"
#include "tests/foundation/device.h"

class GameLogGeneratorTest : public Device
{
protected:
    GameLogGeneratorTest() { game->init(); }
    ~GameLogGeneratorTest() override { game->getJsonString(); }
    Json::Value finish()
    {
        Json::Value list;
        parseJson(game->getJsonString(), list);
        return list;
    }
    GameLogGenerator* game = GameLogGenerator::getInstance();
};

TEST_F(GameLogGeneratorTest, NotesTheFirstTwoAnswersAndTheirTimes)
{
    game->startProblem("sum-7", "4", 0.5);
    game->haveSoundButton(true);
    game->soundPlay();
    wait(1.7345);
    game->checkAnswer("3");
    game->pause();
    wait(60);
    game->resume();
    game->resume();
    setTime(0); // the device's clock is set
    wait(1);
    game->checkAnswer("5");
    game->checkAnswer("4");

    // The first time is 1.7345 s less the 0.5 given at the start, cut to 1234 ms. The second adds
    // 1 s alone: neither the pause of 60 s nor the changed device clock counts, and the second
    // resume() alters nothing.
    Json::Value problem = finish()[0];
    EXPECT_EQ(problem["soundPlayCount"], 1);
    EXPECT_EQ(problem["firstUserResponse"], "3");
    EXPECT_EQ(problem["firstResponseTime"], 1234);
    EXPECT_EQ(problem["secondUserResponse"], "5");
    EXPECT_EQ(problem["secondResponseTime"], 2234);
    EXPECT_EQ(problem["secondCorrect"], false);
    EXPECT_EQ(problem["totalUserResponseCount"], 3);
    EXPECT_EQ(problem["finalCorrect"], true);
}

TEST_F(GameLogGeneratorTest, GivesItsNotesOnce)
{
    game->startProblem("a", "1", 0);
    game->checkAnswerForTimeLimit("1", true);
    game->record();
    game->record();
    game->startProblem("b", "2", 5);
    game->record();
    game->startProblem("left open", "3", 0);

    Json::Value list = finish();
    ASSERT_EQ(list.size(), 2u);
    EXPECT_EQ(list[0]["firstCorrect"], true);
    EXPECT_EQ(list[0]["finalCorrect"], false); // too late
    EXPECT_EQ(list[1]["problemId"], "b");
    EXPECT_FALSE(list[1].isMember("firstUserResponse"));

    EXPECT_FALSE(game->haveSession());
    // With the session over, these calls leave nothing behind, and the result is an empty string
    // rather than an empty list.
    game->checkAnswer("3");
    game->record();
    EXPECT_EQ(game->getJsonString(), "");
}
