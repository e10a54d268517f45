#include <set>

#include "games/stage/sudoku/sudoku_scene.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::Sudoku
{

static std::optional<Puzzle> read(SheetRow cells)
{
    cells.insert(cells.begin(), {"1", "1"});
    cells.resize(9);
    return readPuzzle(cells);
}

TEST(SudokuPuzzle, RowsThatMakeNoGridAreLeftOut)
{
    EXPECT_TRUE(read({"4x4", "[1]234", "3412", "2143", "4321"}));
    EXPECT_FALSE(read({"5", "[1]234", "3412", "2143", "4321"}));
    EXPECT_FALSE(read({"4", "[1]23", "34122", "2143", "4321"}));
    EXPECT_FALSE(read({"4", "[12]234", "3412", "2143", "4321"}));
    EXPECT_FALSE(read({"4", "1234", "3412", "2143", "4321"}));
}

TEST(SudokuPuzzle, ACellIsDeducibleAsTheOnlyPlaceForAValue)
{
    Puzzle puzzle = *read({"4", "[1][2][3][4]", "[3][4]1[2]", "[2]1[4][3]", "[4][3][2][1]"});
    EXPECT_TRUE(puzzle.isDeducible(0));
    EXPECT_FALSE(puzzle.isDeducible(1));
}

struct SudokuGame : PlayedGame {
    static Sudoku_stage* stage() { return all<Sudoku_stage>()[0]; }
    void drop(int value, Node* cell)
    {
        driver->drag(at(stage()->getTrayItem(value)), at(cell), 0.2f);
        driver->wait(0.3f);
    }
};

// By rows and columns alone, of which the game's words tell
static int countSolutions(const Puzzle& puzzle, std::vector<int> values, int cell = 0)
{
    if (cell == puzzle.countCells()) return 1;
    if (!puzzle.blankCells[cell]) return countSolutions(puzzle, values, cell + 1);
    int solutions = 0;
    for (int value = 1; value <= puzzle.gridSize; ++value) {
        auto holdsValue = [&](int other) { return values[other] == value; };
        if (std::ranges::any_of(puzzle.getRowCells(cell), holdsValue) ||
            std::ranges::any_of(puzzle.getColumnCells(cell), holdsValue))
            continue;
        values[cell] = value;
        solutions += countSolutions(puzzle, values, cell + 1);
        values[cell] = 0;
    }
    return solutions;
}

// Deductions that lead to the stored solution leave room for no other.
TEST_F(SudokuGame, EveryPuzzleIsTrueAndCanBeWorkedOut)
{
    start("Sudoku", 1, 0);
    const int missing[] = {4, 5, 6, 7, 8, 9, 10, 8, 10, 12, 15, 18};
    for (int level = 1; level <= 12; ++level) {
        SCOPED_TRACE(level);
        auto puzzles = loadPuzzles(level);
        ASSERT_EQ(puzzles.size(), readLevelRows(level).size());
        for (Puzzle puzzle : puzzles) {
            EXPECT_EQ(puzzle.gridSize, level <= 7 ? 4 : 6);
            EXPECT_EQ(std::count(puzzle.blankCells.begin(), puzzle.blankCells.end(), true), missing[level - 1]);
            for (int cell = 0; cell < puzzle.countCells(); ++cell)
                for (const auto& group :
                     {puzzle.getBoxCells(cell), puzzle.getRowCells(cell), puzzle.getColumnCells(cell)}) {
                    std::set<int> values;
                    for (int other : group) values.insert(puzzle.cellValues[other]);
                    ASSERT_EQ(int(values.size()), puzzle.gridSize);
                }
            std::vector<int> shown = puzzle.cellValues;
            for (int cell = 0; cell < puzzle.countCells(); ++cell)
                if (puzzle.blankCells[cell]) shown[cell] = 0;
            EXPECT_EQ(countSolutions(puzzle, shown), 1);
            for (int round = 0; round < puzzle.countCells(); ++round)
                for (int cell = 0; cell < puzzle.countCells(); ++cell)
                    if (puzzle.isDeducible(cell)) puzzle.blankCells[cell] = false;
            EXPECT_TRUE(puzzle.isComplete());
        }
    }
}

TEST_F(SudokuGame, WrongDropsShowTheConflictAndTheThirdGivesTheAnswerAway)
{
    start("Sudoku", 1, 1);
    Sudoku_block* cell = stage()->getBoard()->findHintBlocks()[0];
    for (int drops = 1; drops <= 3; ++drops) {
        EXPECT_FALSE(cell->face->isVisible());
        drop(cell->value % 4 + 1, cell);
        EXPECT_TRUE(named("conflict"));
        EXPECT_EQ(misses(), drops);
    }
    driver->wait(1.2f);
    EXPECT_TRUE(cell->face->isVisible());
    EXPECT_FALSE(stage()->getBoard()->isFilled(cell));
    EXPECT_FALSE(named("conflict"));
    EXPECT_EQ(all<Sudoku_item>().size(), 4u);
}

TEST_F(SudokuGame, AHintThatWasCutShortLeavesNoSecondTimer)
{
    start("Sudoku", 1, 11);
    Node* glow = all<StageSpine>().back()->skeletonNode;
    ASSERT_TRUE(glow->isVisible());
    driver->press(at(stage()->getTrayItem(1)));
    EXPECT_FALSE(glow->isVisible());
    driver->wait(5);
    driver->release();
    for (int second = 1; second < 10; ++second) {
        driver->wait(1);
        EXPECT_FALSE(glow->isVisible()) << second;
    }
    driver->wait(1.5f);
    EXPECT_TRUE(glow->isVisible());
    EXPECT_EQ(misses(), 0);
}

TEST_F(SudokuGame, PicturesStayWhenAPieceIsTaken)
{
    start("Sudoku", 8, 1);
    driver->tap("#toggle");
    Sudoku_block* cell = stage()->getBoard()->findHintBlocks()[0];
    drop(cell->value, cell);
    EXPECT_TRUE(Finger::findNamed(cell, "icon"));
    EXPECT_TRUE(Finger::findNamed(stage()->getTrayItem(cell->value), "icon"));
}

TEST_F(SudokuGame, ACellTakesAPieceWhoseMiddleLiesOverIt)
{
    start("Sudoku", 1, 1);
    Sudoku_block* cell = stage()->getBoard()->findHintBlocks()[0];
    driver->drag(at(stage()->getTrayItem(cell->value)), at(cell) + Vec2(140, -140), 0.2f);
    driver->wait(0.3f);
    EXPECT_TRUE(stage()->getBoard()->isFilled(cell));
}

TEST_F(SudokuGame, DevelopersCanSeeWhatIsDeducible)
{
    launch({.debug = true});
    driver->startGame("Sudoku", 1);
    driver->wait(1);
    size_t shown = all<Sudoku_value>().size();
    driver->tap("Debug");
    EXPECT_EQ(all<Sudoku_value>().size(), shown + 4);
    driver->tap("Debug");
    EXPECT_EQ(all<Sudoku_value>().size(), shown);
}

} // namespace HalvoGameCommon::Sudoku
