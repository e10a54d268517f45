#include "games/arithmetic/rocket_launch/fuel_orders.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon::VavuveVavere;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

class FuelOrdersTest : public GameFiles
{
protected:
    // Cells: fuel, multiple of, start. Each problem as "start>target"
    std::vector<std::string> draw(int count, const std::string& cells)
    {
        std::string sheet;
        for (int number = 1; number <= count; ++number)
            sheet += "1\t" + std::to_string(number) + "\t1\t" + cells + "\n";
        packSheet(sheet);
        std::vector<std::string> drawn;
        for (auto [target, start] : loadLevel(1).problems)
            drawn.push_back(std::to_string(start) + ">" + std::to_string(target));
        return drawn;
    }
};

TEST_F(FuelOrdersTest, OnlyAFixedAmountComesTwice)
{
    EXPECT_THAT(draw(3, "5~35\t10"), UnorderedElementsAre("0>10", "0>20", "0>30"));
    EXPECT_THAT(draw(2, "4"), ElementsAre("0>4", "0>4"));
}

TEST_F(FuelOrdersTest, TheTankStartsWithWhatItCanHold)
{
    EXPECT_THAT(draw(3, "7,10,12\t\tfix = 10"), UnorderedElementsAre("10>7", "0>10", "10>12"));
    EXPECT_THAT(draw(2, "1~5\t\t-3"), UnorderedElementsAre("1>4", "2>5"));
    EXPECT_THAT(draw(1, "990~999\t\t9"), ElementsAre("999>990"));
    EXPECT_THAT(draw(1, "1200"), ElementsAre());
    EXPECT_THAT(draw(1, ""), ElementsAre());
}
