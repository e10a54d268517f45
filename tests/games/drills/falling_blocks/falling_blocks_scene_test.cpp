#include "games/drills/falling_blocks/falling_blocks_scene.h"

#include "games/drills/falling_blocks/candy_machine.h"
#include "games/drills/falling_blocks/dot_frame.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::FallingBlocks;
using namespace testing;

struct CandyMachineTest : GameOnSheet<FallingBlocksScene> {
    // What lies on the lower door
    std::string readWindow()
    {
        std::string text;
        for (Label* label : Finger::findAll<Label>(Finger::findAll<FallingBlocksCandyMachine>(game).at(0))) {
            Node* box = label->getParent();
            if (std::abs(box->getPositionY() - 457) < 15 && std::abs(box->getRotation()) < 1)
                text += label->getString();
        }
        return text;
    }
    long countDots(const std::string& shape)
    {
        return std::ranges::count_if(Finger::findAll<Sprite>(Finger::findAll<FallingBlocksDotFrame>(game).at(0)),
                                     [&](Node* dot) { return dot->getName().find(shape) != std::string::npos; });
    }
};

TEST_F(CandyMachineTest, EachRowComesToLieInTheWindowAboveItsDots)
{
    std::string rows;
    for (int i = 0; i < 6; ++i) rows += "1\t\t5~9+5~9\n1\t\t11~20-1~9\n";
    start("FallingBlocks", rows);
    for (int solved = 0; solved < 12; ++solved) {
        driver->wait(3.5f);
        auto [id, lhs, op, rhs, result] = game->getProblem();
        ASSERT_EQ(readWindow(), std::to_string(lhs) + (op == '+' ? "+" : "−") + std::to_string(rhs));
        EXPECT_EQ(countDots("smallcircle"), result);
        EXPECT_EQ(countDots("minusball"), op == '-' ? rhs : 0);
        answer(std::to_string(result));
    }
}

TEST_F(CandyMachineTest, AMissKeepsTheProblemAndAShortLevelEnds)
{
    start("FallingBlocks", "1\t1\t3+4\n1\t2\t9-2\n");
    driver->wait(2);
    answer("6");
    EXPECT_FALSE(game->isOpen());
    driver->wait(1.5f);
    EXPECT_EQ(readWindow(), "3+4");
    driver->getSolver().solveAll();
}
