#include "games/number/fruit_stand/vavar_edov_scene.h"
#include "tests/games/number/common/game_test.h"

using namespace VavarEdov;
using HalvoGameCommon::SheetRow;

static SheetRow makeRow(int worksheet, const std::string& expression, const std::string& operation = "ADD")
{
    return {"row", "1", std::to_string(worksheet), "", operation, expression};
}

TEST(FruitProblems, ComeFromOneWorksheetInItsOrder)
{
    std::vector<SheetRow> rows;
    for (int worksheet : {1, 2})
        for (int i = 1; i <= 6; ++i)
            rows.push_back(makeRow(worksheet, std::to_string(worksheet) + "+" + std::to_string(i)));
    std::set<int> played;
    for (int round = 0; round < 30; ++round) {
        auto problems = chooseProblems(rows);
        ASSERT_EQ(problems.size(), 5u);
        int worksheet = problems[0].operands[0];
        played.insert(worksheet);
        for (int i = 0; i < 5; ++i) EXPECT_EQ(problems[size_t(i)].operands, (std::vector{worksheet, i + 1}));
    }
    EXPECT_EQ(played.size(), 2u);
}

TEST(FruitProblems, WhatTheBoxesCannotShowIsLeftOut)
{
    auto problems = chooseProblems({makeRow(1, "21+1"),
                                    makeRow(1, "15-11", "SUB"),
                                    makeRow(1, "3-5", "SUB"),
                                    makeRow(1, "13-5", "sub"),
                                    makeRow(1, ""),
                                    {"row"},
                                    makeRow(1, "13-5", "SUB")});
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_EQ(problems[0].getAnswer(), 8);
}

class FruitStandGame : public GameTest<VavarEdovScene>
{
protected:
    Box* getBox(size_t index) { return scene->getStand()->getBoxes()[index]; }
    void moveFruit(Box* from, Box* to) { drag(from->slots[size_t(from->countFruit() - 1)].fruit, to); }
};

TEST_F(FruitStandGame, NoAnswerComesTwiceRunning)
{
    start("VavarEdov", 1);
    for (int level = 1; level <= 11; ++level)
        for (int round = 0; round < 20; ++round) {
            auto problems = loadProblems(level);
            ASSERT_EQ(problems.size(), 5u);
            EXPECT_EQ(std::ranges::adjacent_find(problems, {}, &Problem::getAnswer), problems.end()) << level;
        }
}

TEST_F(FruitStandGame, ANewcomerGathersTheFruitBeforeTheCardsCome)
{
    start("VavarEdov", 1);
    driver->see("#hand");
    moveFruit(getBox(0), getBox(1));
    driver->gone("#hand", 0.1f);
    EXPECT_FALSE(scene->getCards()->isVisible());
    while (getBox(0)->countFruit() > 0) moveFruit(getBox(0), getBox(1));
    EXPECT_TRUE(scene->getCards()->isVisible());
}

TEST_F(FruitStandGame, ANewcomerOpensTheTenAndFillsThePlate)
{
    start("VavarEdov", 5);
    Node* hand = driver->see("#hand");
    EXPECT_EQ(hand->getPosition(), getBox(0)->getPosition());
    driver->tap("#box1");
    driver->wait(1);
    ASSERT_EQ(getBox(0)->countFruit(), 10);
    EXPECT_TRUE(hand->isVisible());
    EXPECT_NE(hand->getPosition(), getBox(0)->getPosition());

    interruptDrag(getBox(0)->slots[9].fruit, Finger::getMiddle(getBox(1)));
    EXPECT_EQ(getBox(1)->countFruit(), 0);
    while (!getBox(1)->isFull()) moveFruit(getBox(0), getBox(1));
    driver->wait(1);
    EXPECT_GT(getBox(1)->getBoundingBox().minY(), kGameArea.height);
    EXPECT_TRUE(scene->getCards()->isVisible());
}

TEST_F(FruitStandGame, AFullTenClosesAndOpensAgain)
{
    start("VavarEdov", 3);
    bool gathered = false;
    scene->getStand()->onGathered = [&] { gathered = true; };
    Box *ten = getBox(0), *rest = getBox(1);
    while (!ten->isShowCover()) moveFruit(rest, ten);
    EXPECT_TRUE(gathered);
    driver->wait(1);
    EXPECT_EQ(ten->countFruit(), 0);

    driver->tap("#box1");
    driver->wait(1);
    ASSERT_EQ(ten->countFruit(), 10);
    int before = rest->countFruit();
    moveFruit(ten, rest);
    EXPECT_EQ(rest->countFruit(), before + 1);
}

TEST_F(FruitStandGame, OnlyAWrongCardNearABlankIsAMissAndTheHintShowsTheDigit)
{
    start("VavarEdov", 2);
    const auto* blank = scene->getSum()->getOpenBlank();
    NumberCard* wrong = scene->getCards()->findCard("9");
    drag(wrong, Vec2(200, 1200));
    interruptDrag(wrong, Finger::getMiddle(blank->picture));
    EXPECT_EQ(getMisses(), 0);
    drag(wrong, blank->picture);
    EXPECT_EQ(getMisses(), 1);

    holdHint();
    EXPECT_EQ(dynamic_cast<NumberCard*>(driver->see("#HintCard"))->getNumberString(), "1");
    driver->release();
    driver->gone("#HintCard");
}
