#include <json/value.h>

#include "games/number/fish_tank/fish_tank_problem_bank.h"
#include "games/number/fish_tank/fish_tank_scene.h"
#include "tests/games/number/common/game_test.h"

using namespace FishTank;
using testing::IsSupersetOf;

static std::string show(const Equation& equation)
{
    std::string text;
    for (const std::string& slot : equation.getSlots()) text += slot.empty() ? "?" : slot;
    return text;
}

TEST(FishEquation, BeginsAsItsLevelSays)
{
    struct Case {
        Level level;
        std::string board;
        size_t cards;
    };
    for (const Case& c : {Case{{Layout::join, false, false, "emptyAll", 7}, "?????", 7},
                          {{Layout::join, false, false, "a+?=?", 4}, "3+?=?", 4},
                          {{Layout::split, false, false, "a+?=c", 3}, "7=3+?", 3},
                          {{Layout::split, true, false, "", 4}, "?=3+?", 4},
                          {{Layout::join, false, true, "emptyAll", 7}, "3+4=7", 0},
                          {{Layout::join, false, false, "?+?=?", 1}, "?+?=?", 3},         // each slot has its card
                          {{Layout::join, false, false, "emptyAll", 40}, "?????", 12}}) { // no digit twice
        Equation equation(c.level, {3, 4, 7, false});
        EXPECT_EQ(show(equation), c.board);
        EXPECT_EQ(std::set(equation.getCards().begin(), equation.getCards().end()).size(), c.cards) << c.board;
    }
}

TEST(FishEquation, OnlyASumsPartsMayChangePlaces)
{
    Equation sum({Layout::join, false, false, "emptyAll", 5}, {3, 4, 7, false});
    ASSERT_TRUE(sum.accepts(0, "4"));
    sum.fill(0, "4");
    EXPECT_FALSE(sum.accepts(2, "4"));
    EXPECT_TRUE(sum.accepts(2, "3"));

    Equation twins({Layout::join, false, false, "a+?=?", 2}, {3, 3, 6, false});
    EXPECT_TRUE(twins.accepts(2, "3"));

    Equation shared({Layout::split, false, false, "?+???", 5}, {3, 4, 7, false});
    EXPECT_TRUE(shared.accepts(2, "4") && shared.accepts(4, "3"));
    EXPECT_FALSE(shared.accepts(0, "3") || shared.accepts(4, "7") || shared.accepts(3, "="));

    Equation difference({Layout::minus, false, false, "emptyAll", 5}, {9, 4, 5, false});
    EXPECT_FALSE(difference.accepts(0, "4") || difference.accepts(2, "5") || difference.accepts(4, "4"));
}

TEST(FishEquation, WhereNoPlaceIsGivenASumThatIsSharedOutMayBeAddedUp)
{
    const Level lay{Layout::split, false, false, "emptyAll", 7};
    for (const std::vector<std::string>& way :
         {std::vector<std::string>{"3", "+", "4", "=", "7"}, {"4", "+", "3", "=", "7"}, {"7", "=", "4", "+", "3"}}) {
        Equation equation(lay, {3, 4, 7, false});
        EXPECT_EQ(equation.getRightText(0), "7");
        for (size_t slot : {1, 0, 4, 3, 2}) {
            ASSERT_TRUE(equation.accepts(slot, way[slot])) << slot;
            equation.fill(slot, way[slot]);
        }
    }
    Equation begun(lay, {3, 4, 7, false});
    begun.fill(1, "+");
    EXPECT_FALSE(begun.accepts(0, "7"));
    EXPECT_EQ(begun.getRightText(4), "7");
    EXPECT_FALSE(Equation({Layout::join, false, false, "emptyAll", 7}, {3, 4, 7, false}).accepts(0, "7"));
}

TEST(FishEquation, AGivenPartIsUsedUp)
{
    Equation equation({Layout::join, false, false, "a+?=?", 2}, {3, 0, 3, false});
    EXPECT_FALSE(equation.accepts(2, "3"));
    EXPECT_THAT(equation.getCards(), IsSupersetOf({"0", "3"}));
}

using FishTankGame = GameTest<FishTankScene>;

TEST_F(FishTankGame, LevelsHoldTrueProblemsWithinTwentyAndNoMoreFishThanAChildLikesToMove)
{
    start("FishTank", 1);
    for (int level = 1; level <= 11; ++level)
        for (int round = 0; round < 20; ++round) {
            std::set<std::string> texts;
            int moves = 0;
            Json::Value parameters = FishTankProblemBank().generateParameters(level);
            for (const Json::Value& problem : parameters["problems"]) {
                int a = std::stoi(problem["lhs"].asString()), b = std::stoi(problem["rhs"].asString());
                int answer = problem["answer"].asInt();
                bool isMinus = parameters["questionType"].asString().starts_with("minus");
                EXPECT_EQ(answer, isMinus ? a - b : a + b);
                moves += isMinus ? b : answer;
                EXPECT_GT(std::min({a, b, answer}), 0);
                EXPECT_LE(std::max(a, answer), level == 1 ? 5 : level <= 4 ? 10 : 20);
                texts.insert(problem.toStyledString());
            }
            EXPECT_EQ(texts.size(), parameters["problems"].size()) << level;
            EXPECT_GE(texts.size(), 2u) << level;
            EXPECT_LE(moves, 32) << level;
        }
}

TEST_F(FishTankGame, AFishCountsOnlyWhenItIsDroppedIntoAnotherTank)
{
    start("FishTank", 3);
    Tank* net = scene->getAquarium()->getTanks()[1];
    Vec2 inTheNet = net->getParent()->convertToWorldSpace(net->getWater().center());
    Fish* fish = scene->getAquarium()->getFish().back();
    int missing = net->getMissing();
    drag(fish, Vec2(1000, 100));
    interruptDrag(fish, inTheNet);
    EXPECT_EQ(net->getMissing(), missing);
    EXPECT_TRUE(fish->getTank()->getEntry().contains(fish->getPosition()));
    drag(fish, inTheNet);
    EXPECT_EQ(net->getMissing(), missing - 1);
}

TEST_F(FishTankGame, AllFishCanBeCounted)
{
    start("FishTank", 5);
    driver->wait(4);
    for (int second = 0; second < 8; ++second, driver->wait(1)) {
        const std::vector<Fish*>& shoal = scene->getAquarium()->getFish();
        for (size_t i = 0; i < shoal.size(); ++i)
            for (size_t k = 0; k < i; ++k) {
                Vec2 apart = shoal[i]->getPosition() - shoal[k]->getPosition();
                EXPECT_TRUE(std::abs(apart.x) > 90 || std::abs(apart.y) > 70) << apart.x << " " << apart.y;
            }
    }
}

TEST_F(FishTankGame, AChildErrsAndIsShownTheCard)
{
    start("FishTank", 2);
    ASSERT_TRUE(driver->getSolver().solveWrong());
    driver->wait(1);
    EXPECT_EQ(getMisses(), 1);
    EquationBoard* board = scene->getBoard();
    drag(board->getCards()[0], Vec2(100, 100));
    EXPECT_EQ(getMisses(), 1);

    holdHint();
    auto* hint = board->getChildByName<EquationCard>("hintCard");
    ASSERT_TRUE(hint);
    EXPECT_TRUE(board->getEquation().accepts(4, hint->getText()));
    driver->release();
    driver->gone("#hintCard");
}

// A card that fits several slots
struct FishCard : FishTankGame {
    void openEquation()
    {
        start("FishTank", 11);
        for (int moves = 0; !scene->getBoard() && moves < 40; ++moves) driver->getSolver().step();
        driver->wait(1);
        board = scene->getBoard();
        part = board->getEquation().getRightText(2);
        card = *std::ranges::find(board->getCards(), part, &EquationCard::getText);
    }

    EquationBoard* board = nullptr;
    std::string part;
    Node* card = nullptr;
};

TEST_F(FishCard, GoesWhereItIsLaidAndNotWhereItPasses)
{
    openEquation();
    driver->press(Finger::getMiddle(card));
    for (size_t slot : {4, 2, 0}) driver->moveTo(Finger::getMiddle(board->getSlot(slot)));
    driver->release();
    EXPECT_EQ(board->getEquation().getSlots()[0], part);
}

TEST_F(FishCard, ThatIsLetGoBesideItsSlotLiesInIt)
{
    options = {.size = {1280, 720}, .dpi = 320};
    openEquation();
    const Vec2 home = Finger::getMiddle(card), slot = Finger::getMiddle(board->getSlot(0));
    const Vec2 above = slot + Vec2(0, board->getSlot(0)->getContentSize().height / 2 + 20);
    for (Vec2 end : {home, slot + Vec2(0, 500), above}) {
        driver->press(home);
        for (Vec2 point : {slot, end}) driver->moveTo(point);
        driver->release();
        driver->wait(0.5f);
        EXPECT_EQ(board->getEquation().getSlots()[0], end == above ? part : "") << end.y;
    }
    EXPECT_EQ(getMisses(), 0);
}
