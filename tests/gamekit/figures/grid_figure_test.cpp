/*
 * Checks where a grid puts its cells, axis numbers and bars, for even cells as well as for given
 * column widths and row heights.
 */
#include "gamekit/figures/grid_figure.h"

#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using GridFigureTest = Screen;

TEST_F(GridFigureTest, CellsCountFromTheTopLeft)
{
    auto* grid = GridFigure::create({600, 600}, 3, 10, 4, Color::black);
    EXPECT_EQ(grid->getCellPos(1, 0), Vec2(300, 570));
    // Rows are 60 high, so row 10 lies just below the grid, with its middle at -30.
    EXPECT_EQ(grid->getCellPos(0, 10), Vec2(100, -30));

    auto* table = GridFigure::create(std::vector<float>{200, 800}, {150, 500}, 10, Color::black);
    // The rows add up to 650, and the middle of the first is 75 below that.
    EXPECT_EQ(table->getCellPos(1, 0), Vec2(600, 575));
    EXPECT_EQ(table->getCellPos(0, 1), Vec2(100, 250));
}

TEST_F(GridFigureTest, ABarEndsAtItsNumber)
{
    auto* grid = GridFigure::create({600, 600}, 3, 10, 4, Color::black);
    std::map<std::string, Node*> numbers;
    grid->addAxisNumbers([&](const std::string& number) { return numbers[number] = Node::create(); });
    // Ten rows have eleven lines to number, 0 to 10.
    ASSERT_EQ(numbers.size(), 11u);
    Rect bar = grid->addBar(2, 7, picture(80, 30))->getBoundingBox();
    EXPECT_FLOAT_EQ(bar.center().x, 500);
    EXPECT_FLOAT_EQ(bar.origin.y, numbers["0"]->getPositionY());
    EXPECT_FLOAT_EQ(bar.origin.y + bar.size.height, numbers["7"]->getPositionY());
}
