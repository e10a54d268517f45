/*
 * Sends protocol calls to a GameControllerResponder and compares the counters that its gameState
 * keeps. Course spells a game as a string of letters, which play turns into calls once three
 * problems are announced. The single tests after it set up what the letters can't express, such as
 * a changed total, a state filled by hand or an overridden method.
 */
#include "app/game_controller_responder.h"

#include <gtest/gtest.h>

#include "app/problem_bank.h"

namespace
{

// A game's way through the protocol, a letter each: ready, hint, miss, solve, next.
struct Counts {
    const char* steps;
    int current, played, streak, perfect, hinted, missed;
};

class Course : public testing::TestWithParam<Counts>
{
protected:
    // A letter other than these five is passed over without a sign.
    void play(const std::string& steps)
    {
        for (char step : steps) {
            if (step == 'r') game.onReady();
            if (step == 'h') game.onHint();
            if (step == 'm') game.onMiss();
            if (step == 's') game.onSolve();
            if (step == 'n') game.onNextProblem();
        }
    }
    GameControllerResponder game;
};

} // namespace

TEST_P(Course, counts)
{
    const Counts& expected = GetParam();
    game.onStartNewGame();
    game.onBeginWithTotalProblems(3);
    play(expected.steps);
    const VeskGameStateCC& state = *game.gameState;
    EXPECT_EQ(state.getCurrentProblem(), expected.current);
    EXPECT_EQ(state.playedCount, expected.played);
    EXPECT_EQ(state.streak, expected.streak);
    EXPECT_EQ(state.perfectCount, expected.perfect);
    EXPECT_EQ(state.hintedCount, expected.hinted);
    EXPECT_EQ(state.missedCount, expected.missed);
    // Three is the total announced above, so only a game that has reached its third problem may
    // call it the last.
    EXPECT_EQ(state.isLastProblem(), expected.current == 3);
}

// In "rsrmn" the first problem brings played, streak and perfect to 1. The second is missed and
// passed: played rises to 2, the streak falls to 0 and perfect stays. Its miss is not in
// missedCount, whereas in "rmhs", where the problem is solved in the end, miss and hint both
// count.
INSTANTIATE_TEST_SUITE_P(Games, Course,
                         testing::Values(Counts{"rs", 1, 1, 1, 1, 0, 0},     // at first go
                                         Counts{"rmhs", 1, 1, 1, 0, 1, 1},   // with help
                                         Counts{"rsrmn", 2, 2, 0, 1, 0, 0},  // passed after a miss
                                         Counts{"s", 0, 0, 0, 0, 0, 0},      // nothing is ready
                                         Counts{"hmrs", 1, 1, 1, 1, 0, 0},   // too early to count
                                         Counts{"rssmhn", 1, 1, 1, 1, 0, 0}, // too late
                                         Counts{"rsrsrs", 3, 3, 3, 3, 0, 0}));

TEST(GameControllerResponderTest, aMissTakesBackTheAnswerBefore)
{
    GameControllerResponder game;
    game.onBeginWithTotalProblems(1);
    game.onReady();
    // Set on the state itself and not through onSolve, after which a miss would come too late to
    // count, as in "rssmhn".
    game.gameState->onCorrect();
    game.onMiss();
    EXPECT_FALSE(game.gameState->getProblemState(0)->solved);
    EXPECT_EQ(game.gameState->getProblemState(1), nullptr);
    EXPECT_EQ(game.gameState->getProblemState(-1), nullptr);
}

TEST(GameControllerResponderTest, aNewGameStartsFromNothing)
{
    GameControllerResponder game;
    game.onBeginWithTotalProblems(1);
    game.onReady();
    game.onSolve();
    game.gameState->onPassLearningReadinessLevel();
    game.onStartNewGame();
    EXPECT_EQ(game.gameState->passedLevelCount + game.gameState->playedCount + game.gameState->perfectCount, 0);
    EXPECT_FALSE(game.gameState->isLastProblem());
    // A game that never told its problems is counted as none.
    game.onReady();
    // Without a total, onReady opens no problem. The miss must do no harm, and onSolve still
    // answers 1 though nothing is counted.
    game.onMiss();
    EXPECT_EQ(game.onSolve(), 1);
    EXPECT_EQ(game.gameState->playedCount, 0);
}

TEST(GameControllerResponderTest, aMonsterIsCaughtAboveSeventyNinePercent)
{
    // Total and the fewest perfect answers that suffice. Of 5 problems 4 are 80 percent and
    // enough, 3 are 60 and too few; of 100, 79 just fail. A total of 0 must not capture anything
    // with 0 perfect answers.
    const std::pair<int, int> least[] = {{0, 1}, {1, 1}, {5, 4}, {10, 8}, {20, 16}, {100, 80}};
    for (auto [total, perfect] : least) {
        VeskGameStateCC state;
        state.totalProblem = total;
        state.perfectCount = perfect;
        EXPECT_TRUE(state.isMonsterCaptured()) << total;
        state.perfectCount = perfect - 1;
        EXPECT_FALSE(state.isMonsterCaptured()) << total;
    }
}

TEST(GameControllerResponderTest, skippingEndsTheGame)
{
    struct Ending : GameControllerResponder {
        void onGameComplete() override { ++ends; }
        int ends = 0;
    } game;
    game.onSkip();
    EXPECT_EQ(game.ends, 1);
}

TEST(ProblemBankTest, saysFalseToWhatItDoesntKnow)
{
    struct Bank : ProblemBank {
        // Gives back the level, so the false below can't come from here.
        Json::Value generateParameters(int level) override { return level; }
    } bank;
    EXPECT_EQ(bank.generateParametersWithKey("a"), Json::Value(false));
    EXPECT_EQ(bank.generateParametersWithFileName("a"), Json::Value(false));
}
