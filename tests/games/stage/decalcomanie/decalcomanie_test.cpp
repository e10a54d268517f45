#include <set>

#include "games/stage/common/stage_sheets.h"
#include "games/stage/decalcomanie/decalcomanie_scene.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::Decalcomanie
{

TEST(DecalcomaniePattern, ReadsGroupsAndLeavesOutCellsOffTheGrid)
{
    Pattern pattern =
        *readPattern({"a", "circle_3x4", "(1,2)(3. 4,9)(4,1)(0,1)", "-", "(1,2)", "# 00 80 FF", "#111111", "FF0000"});
    ASSERT_EQ(pattern.groups.size(), 2u);
    EXPECT_EQ(pattern.groups[0].cells, (std::vector<Cell>{{1, 2}, {3, 4}}));
    EXPECT_EQ(pattern.getColor(1), Color(0, 128, 255));
    EXPECT_EQ(pattern.getColor(2), Color::white);
    EXPECT_EQ(pattern.getColorNumber({1, 2}), 2);
    EXPECT_FALSE(readPattern({"a", "Circle_3x4"}));
}

TEST(DecalcomaniePaint, TheLastCellIsTheBrush)
{
    const struct {
        int own;
        std::optional<int> brush;
        int painted;
    } cases[] = {{0, {}, 1}, {1, {}, 2}, {2, {}, 0}, {0, 2, 2}, {0, 0, 1}, {2, 0, 0}, {1, 1, 1}};
    for (auto [own, brush, painted] : cases)
        EXPECT_EQ(paint(own, brush, 2), painted) << own << " " << brush.value_or(-1);
}

struct DecalcomanieGame : PlayedGame {
    static Decalcomanie_stage* stage() { return all<Decalcomanie_stage>()[0]; }
};

TEST_F(DecalcomanieGame, LevelsHoldWhatTheyPromiseOnAllGrids)
{
    start("Decalcomanie", 1, 0);
    std::set<const Grid*> grids;
    for (int level = 1; level <= 12; ++level) {
        auto rows = readLevelRows(level);
        auto problems = loadProblems(level, getSetting("objectFilePath"));
        for (size_t i = 0; i < rows.size(); ++i) {
            const Pattern& pattern = problems.at(i).pattern;
            SCOPED_TRACE(rows[i][3]);
            EXPECT_EQ(pattern.name, rows[i][3]);
            EXPECT_EQ(pattern.groups.size(), level <= 4 ? 1u : level <= 8 ? 2u : 3u);
            EXPECT_TRUE(level > 3 || int(pattern.groups[0].cells.size()) == level + 1);
            grids.insert(pattern.grid);
        }
    }
    EXPECT_EQ(grids.size(), 6u);
}

TEST_F(DecalcomanieGame, AWrongCellIsHintedAtUntilTheNextTap)
{
    start("Decalcomanie", 1, 2);
    EXPECT_TRUE(named("playHere"));
    driver->tap(at(stage()->getAnswerBlocks()[0]));
    EXPECT_FALSE(named("playHere"));
    for (int taps = 0; taps < 2; ++taps) driver->tap(at(named("confirmButton")));
    EXPECT_EQ(misses(), 1);
    for (int hints = 0; hints < 2; ++hints) {
        driver->wait(4.5f);
        EXPECT_FALSE(named("hint"));
        driver->wait(0.7f);
        EXPECT_TRUE(named("hint"));
    }
    driver->tap(at(stage()->getAnswerBlocks()[1]));
    EXPECT_FALSE(named("hint"));
    driver->wait(5);
    EXPECT_FALSE(named("hint"));
}

TEST_F(DecalcomanieGame, TwoFingersPaintTwoCellsAndOneCellOnce)
{
    start("Decalcomanie", 1, 2);
    const auto& blocks = stage()->getAnswerBlocks();
    for (auto [one, other] : {std::pair(0u, 0u), {1u, 2u}}) {
        driver->press(at(blocks[one]), 0);
        driver->press(at(blocks[other]) + Vec2(20, 0), 1);
        for (int finger : {0, 1}) driver->release(finger);
    }
    for (size_t i : {0u, 1u, 2u}) EXPECT_EQ(blocks[i]->getColorNumber(), 1) << i;
}

TEST_F(DecalcomanieGame, TheHintOfACutHexagonStaysOnItsHalf)
{
    start("Decalcomanie", 1, 0);
    const Grid& grid = *findGrid("hexagon_5x7");
    for (Cell cell : {Cell{5, 3}, Cell{1, 2}, Cell{3, 1}, Cell{3, 7}}) {
        Node* half = addGroup(root(), kHalfSize, {});
        Node* markers = addGroup(root(), kHalfSize, {});
        place(half, make<Decalcomanie_block>(grid, cell, ePlace::left), grid.getPosition(cell, ePlace::left))
            ->makeAnswer(markers);
        Vec2 hint = markers->getChildren().back()->getPosition();
        EXPECT_TRUE(Rect(40, 40, kHalfSize.width - 80, kHalfSize.height - 80).contains(hint))
            << cell.x << " " << cell.y;
    }
}

TEST_F(DecalcomanieGame, RefreshClearsTheHalfAndPointsAtItAgain)
{
    start("Decalcomanie", 1, 2);
    Decalcomanie_block* block = stage()->getAnswerBlocks()[0];
    driver->tap(block->convertToWorldSpace({10, 10}));
    EXPECT_EQ(block->getColorNumber(), 0) << "beside the circle";
    driver->tap(at(block));
    EXPECT_EQ(block->getColorNumber(), 1);
    driver->tap("#refreshButton");
    EXPECT_EQ(block->getColorNumber(), 0);
    driver->wait(3.3f);
    EXPECT_TRUE(named("playHere"));
}

} // namespace HalvoGameCommon::Decalcomanie
