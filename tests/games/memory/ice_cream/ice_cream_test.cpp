#include "gamekit/problems/problem_sheet.h"
#include "games/memory/ice_cream/ice_cream_object.h"
#include "games/memory/ice_cream/ice_cream_stand.h"
#include "tests/gamekit/played_game.h"
#include "tests/games/memory/ice_cream/cone_moves.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::IceCream;

class IceCreamTest : public PlayedGame
{
protected:
    void play(const std::string& row, const Driver::Options& screen = {})
    {
        launch(screen);
        replace("games/icecream/levels.tsv", "1\t1\t0\t" + row + "\n");
        driver->startGame("IceCream", 1);
        driver->wait(6);
        stand = all<IceCreamStand>().at(0);
    }
    Vec2 over(size_t cone) { return {stand->getConeX(cone), 900}; }
    void carry(size_t from, size_t to)
    {
        driver->drag(at(stand->getTopScoop(from)), over(to), 0.2f);
        driver->wait(0.6f);
    }

    Ref<IceCreamStand> stand;
};

TEST_F(IceCreamTest, EveryRowOfBothGamesTakesTheMovesThatItSays)
{
    launch();
    auto check = [](const SheetRow& row, size_t movesColumn) {
        ConePuzzle puzzle;
        puzzle.readStacks(row[movesColumn + 2], row[movesColumn + 3]);
        int moves = int(findMoves(puzzle, puzzle.start).size()), scoops = countScoops(puzzle.start);
        EXPECT_GT(moves, 0) << row[0];
        EXPECT_EQ(moves, std::stoi(row[movesColumn])) << row[0];
        EXPECT_LT(moves, std::stoi(row[movesColumn + 1])) << row[0];
        // A guide's picture suits one spacing of the scoops.
        for (size_t room : puzzle.capacities) EXPECT_TRUE(scoops < 4 ? room < 4 : int(room) == scoops) << row[0];
    };
    for (int level = 1; level <= 12; ++level) {
        auto problems = readProblems("games/icecream/levels.tsv", level);
        ASSERT_EQ(problems.size(), 1u);
        for (const auto& row : problems[0].rows) check(row, 2);
        for (const auto& row : readLevelRows("lricecream/stage/learningreadinessicecream_stages.tsv", level))
            check(row, 4);
    }
}

TEST(ConePuzzleTest, ReadsItsNotationAndChangesItsFlavours)
{
    ConePuzzle puzzle;
    puzzle.readStacks("1 2-3", "120-30-0");
    EXPECT_EQ(puzzle.start, (Stacks{{1, 2}, {3}, {}}));
    EXPECT_EQ(puzzle.capacities, (std::vector<size_t>{3, 2, 1}));
    EXPECT_TRUE(puzzle.isMatchedBy({{1, 2}, {3}, {4}}));
    EXPECT_FALSE(puzzle.isMatchedBy({{2, 1}, {3}, {}}));
    puzzle.drawFlavours(5);
    int first = puzzle.flavourOrder[0];
    puzzle.drawFlavours(5);
    EXPECT_THAT(puzzle.flavourOrder, testing::AllOf(testing::SizeIs(4), testing::Not(testing::Contains(first))));
}

TEST_F(IceCreamTest, OnlyAMoveCostsAHeartAndTheLastOneCanWin)
{
    play("2\t1-2-3\t120-00-3");
    const Stacks start = stand->getStacks();
    Vec2 scoop = at(stand->getTopScoop(0));
    driver->drag(scoop, scoop + Vec2(40, 30)); // a tap that slips
    interruptDrag(at(stand->getTopScoop(0)), over(1));
    driver->drag(at(named("scoop1")), over(1)); // lies below another
    driver->wait(1);
    EXPECT_EQ(stand->getHeartsLeft(), 2);
    carry(0, 2); // full
    EXPECT_EQ(stand->getHeartsLeft(), 1);
    EXPECT_EQ(stand->getStacks(), start);
    carry(0, 1);
    driver->wait(3);
    EXPECT_TRUE(state().currentProblemState->solved); // which clears the stage
    EXPECT_EQ(misses(), 0);
}

TEST_F(IceCreamTest, ATapMaySlipAsFarOnAPhoneAsOnATablet)
{
    play("1\t1-2-0\t12-00-00", {.size = {1280, 720}, .dpi = 320});
    Vec2 scoop = at(stand->getTopScoop(0));
    driver->drag(scoop, scoop + Vec2(85, 60)); // nearly 4 mm
    driver->wait(1);
    EXPECT_EQ(stand->getHeartsLeft(), 1);
}

TEST_F(IceCreamTest, TheLastWrongMoveEndsTheGame)
{
    play("1\t1-2-0\t12-00-00");
    carry(0, 2);
    driver->wait(1);
    EXPECT_EQ(misses(), 1);
    EXPECT_FALSE(state().currentProblemState->solved);
    EXPECT_TRUE(driver->getSolver().isOver());
}

TEST_F(IceCreamTest, TheConesBounceForAnIdleChildButNotDuringAHint)
{
    play("2\t1-2-0\t12-00-00");
    Node* cone = stand->getTopScoop(0)->getParent();
    EXPECT_EQ(cone->getPositionY(), 203);
    driver->wait(3.5f);
    EXPECT_NE(cone->getPositionY(), 203);
    AppController::getInstance()->gameScene->showHint();
    driver->wait(4);
    EXPECT_EQ(cone->getPositionY(), 203);
}

TEST_F(IceCreamTest, ARowThatCannotBePlayedEndsTheGame)
{
    play("2\t9-0-0\t00-90");
    EXPECT_TRUE(driver->getSolver().isOver());
}
