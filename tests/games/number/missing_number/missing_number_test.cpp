#include "games/number/missing_number/missing_number_scene.h"
#include "tests/games/number/common/game_test.h"

using namespace MissingNumber;

static Problem makeProblem(const std::string& eggs, const std::string& cards, const std::string& answer)
{
    return parseProblem({"row", "1", "", "", eggs, cards, answer});
}

TEST(EggProblems, NeedOneQuestionAndCardsForItsSlots)
{
    EXPECT_TRUE(makeProblem("24,?,26", "NA", " 25").canBeSolved());
    EXPECT_TRUE(makeProblem("99,?", "100,110", "100").canBeSolved());
    EXPECT_FALSE(makeProblem("99,?", "", "100").canBeSolved());
    EXPECT_FALSE(makeProblem("24,?,26", "25,27", "25").canBeSolved());
    EXPECT_FALSE(makeProblem("1,2,3", "", "4").canBeSolved());
    EXPECT_FALSE(makeProblem("1,?", "", "").canBeSolved());
}

TEST(EggProblems, AreReadAloudUpToTen)
{
    EXPECT_TRUE(makeProblem("8,9,?", "", "10").isReadAloud());
    EXPECT_FALSE(makeProblem("9,10,?", "", "11").isReadAloud());
    EXPECT_FALSE(makeProblem("9,?,11", "", "10").isReadAloud());
}

using MissingNumberGame = GameTest<MissingNumberScene>;

TEST_F(MissingNumberGame, EveryRowOfTheSheetStepsEvenly)
{
    start("MissingNumber", 1);
    const int steps[] = {1, 1, -1, 1, 2, 10, 5, 1, -1, 3, 4};
    for (int level = 1; level <= 11; ++level)
        for (const auto& row :
             HalvoGameCommon::readLevelRows("MissingNumber/stage/missingnumber_stages.tsv", level, 1)) {
            Problem problem = parseProblem(row);
            EXPECT_TRUE(problem.canBeSolved()) << row[4];
            std::ranges::replace(problem.eggs, std::string("?"), problem.answer);
            for (size_t i = 1; i < problem.eggs.size(); ++i)
                EXPECT_EQ(std::stoi(problem.eggs[i]) - std::stoi(problem.eggs[i - 1]), steps[level - 1]) << row[4];
        }
}

TEST_F(MissingNumberGame, NoAnswerComesTwiceRunning)
{
    start("MissingNumber", 1);
    for (int draw = 0; draw < 220; ++draw) {
        auto problems = loadProblems(1 + draw % 11);
        ASSERT_EQ(problems.size(), 5u);
        EXPECT_EQ(std::ranges::adjacent_find(problems, {}, &Problem::answer), problems.end());
    }
}

TEST_F(MissingNumberGame, FiveMissesGiveTheOnesAndTheHintDimsTheOtherCards)
{
    start("MissingNumber", 10);
    while (scene->getQuestion()->getSlots().size() < 2) {
        driver->getSolver().solve();
        driver->wait(8);
    }
    const auto& slots = scene->getQuestion()->getSlots();
    NumberCard* wrong = scene->getCards()->findCard("9");
    drag(wrong, Finger::getMiddle(wrong) + Vec2(0, 50));
    interruptDrag(wrong, Finger::getMiddle(slots[0].picture));
    EXPECT_EQ(getMisses(), 0);

    for (int miss = 0; miss < 5; ++miss) {
        EXPECT_FALSE(slots[1].isFilled());
        drag(wrong, slots[0].picture);
    }
    EXPECT_EQ(getMisses(), 5);
    EXPECT_TRUE(slots[1].isFilled());

    holdHint();
    for (NumberCard* card : scene->getCards()->getCards())
        EXPECT_EQ(card->getOpacity() == 255, card->getNumberString() == slots[0].card->getNumberString());
    driver->release();
    driver->wait(1);
    EXPECT_EQ(wrong->getOpacity(), 255);
}

TEST_F(MissingNumberGame, OnlyAWrongCardThatIsLetGoOnItsWayIsAMiss)
{
    start("MissingNumber", 1);
    const Egg::Slot& slot = scene->getQuestion()->getSlots()[0];
    const std::string& answer = slot.card->getNumberString();
    const Vec2 aboveTheSlot = Finger::getMiddle(slot.picture) + Vec2(0, 240);
    drag(scene->getCards()->findCard(answer), aboveTheSlot);
    EXPECT_EQ(getMisses(), 0);
    drag(scene->getCards()->findCard(answer == "1" ? "2" : "1"), aboveTheSlot);
    EXPECT_EQ(getMisses(), 1);
}

TEST_F(MissingNumberGame, LeavingWhileTheEggHatchesLeavesTheAppAlive)
{
    start("MissingNumber", 2);
    driver->getSolver().solve();
    driver->startGame("MissingNumber", 1);
    driver->getSolver().solve();
    EXPECT_EQ(getState().perfectCount, 1);
}
