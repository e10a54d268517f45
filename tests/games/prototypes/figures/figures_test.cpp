#include "games/prototypes/figures/figures_scene.h"
#include "tests/gamekit/played_game.h"

using namespace Figures;

static std::multiset<int> getCells(const FigureWall& wall)
{
    std::multiset<int> cells;
    for (const Block& block : wall.getBlocks())
        for (int i = 0; i < block.width * block.height && !block.isGone; ++i)
            cells.insert(10 * (block.column + i % block.width) + block.row + i / block.width);
    return cells;
}

TEST(FigureWall, IsFullAtFirstAndNoBlockEverSharesACellOrFloats)
{
    for (int round = 0; round < 100; ++round) {
        FigureWall wall;
        ASSERT_EQ(getCells(wall).size(), 35u);
        for (size_t gone = 0; gone < wall.getBlocks().size(); gone += 2) {
            wall.remove(gone);
            auto cells = getCells(wall);
            ASSERT_EQ(std::set(cells.begin(), cells.end()).size(), cells.size());
            for (const Block& block : wall.getBlocks()) {
                int below = 10 * block.column + block.row - 1;
                ASSERT_TRUE(block.isGone || block.row == 0 || cells.contains(below) ||
                            cells.contains(below + 10 * (block.width - 1)));
            }
        }
    }
}

using FiguresPlay = PlayedGame;

TEST_F(FiguresPlay, OnlyTrianglesGoWhenTapped)
{
    launch();
    driver->openScene("Figures");
    driver->wait(4);
    auto* scene = dynamic_cast<FiguresScene*>(root());
    const auto& blocks = scene->getWall().getBlocks();
    for (size_t i = 0; i < blocks.size(); ++i) {
        driver->tap(at(scene->getFigure(i)));
        driver->wait(1.5);
        EXPECT_EQ(blocks[i].isGone, blocks[i].type == FigureType::triangle);
    }
}
