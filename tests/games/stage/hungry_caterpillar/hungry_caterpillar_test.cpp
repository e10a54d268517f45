#include "games/stage/hungry_caterpillar/hungry_caterpillar_scene.h"
#include "tests/gamekit/count_sounds.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::HungryCaterpillar
{

struct HungryCaterpillarGame : PlayedGame {
    static LarvaRow* row() { return all<HungryCaterpillar_stage>()[0]->getRow(); }
    void play(const std::string& cells)
    {
        launch();
        replace("games/hungrycaterpillar/levels.tsv", "1\t1\t1\t" + cells + "\n");
        driver->startGame("HungryCaterpillar", 1);
        for (int i = 0; i < 100 && !all<HungryCaterpillar_stage>()[0]->isOpen(); ++i) driver->wait(0.1f);
    }
};

TEST(HungryCaterpillarRules, AShuffleLeavesAtMostOnePartInPlaceBesideAFixedHead)
{
    Problem problem;
    problem.bodyCount = 4;
    problem.headFix = true;
    for (int i = 0; i < 200; ++i) {
        auto order = drawDisorder(problem);
        EXPECT_EQ(order[0], 0);
        EXPECT_LE((order[1] == 1) + (order[2] == 2) + (order[3] == 3), 1);
    }
}

TEST(HungryCaterpillarRules, TheCheckNamesTheFirstCellWithABlank)
{
    SheetRow good{"1", "1", "1", "left", "", "TRUE", "TRUE", " 1,2 "}, bad = good;
    bad[4] = " 3";
    EXPECT_EQ(findBlankError({good, {" "}}), "");
    EXPECT_EQ(findBlankError({good, {" "}, bad}), "#Body Count row:3,  3\nBlank error");
}

TEST_F(HungryCaterpillarGame, NumbersRunInEvenStepsFromTheLeftOfTheScreen)
{
    start("HungryCaterpillar", 1, 0);
    const std::set<int> steps[] = {{1}, {1}, {1}, {1}, {-1}, {1}, {10}, {5}, {3, 4}};
    for (int level = 1; level <= 9; ++level)
        for (const SheetRow& cells : readLevelRows(level)) {
            SCOPED_TRACE(cells[7]);
            Problem problem = readProblem(cells);
            EXPECT_TRUE(problem.isPlayable() && (problem.showNumber || problem.bodySizeDiff));
            EXPECT_TRUE(problem.showGuideHand && (level != 5 || problem.headFix));
            if (!problem.showNumber) continue;
            std::set<int> met;
            for (int part = 1; part < problem.bodyCount; ++part) {
                int towardsHead = std::stoi(problem.getNumber(part - 1)) - std::stoi(problem.getNumber(part));
                met.insert(problem.directionLeft ? -towardsHead : towardsHead);
            }
            ASSERT_EQ(met.size(), 1u);
            EXPECT_TRUE(steps[level - 1].contains(*met.begin()));
        }
}

TEST_F(HungryCaterpillarGame, TheHandShowsAMisplacedPartUntilATouchAndComesAgain)
{
    play("right\t4\tFALSE\tTRUE\t1,2,3,4\tTRUE\tTRUE");
    driver->wait(1.2f);
    ASSERT_TRUE(named("guideHand"));
    Vec2 shown = named("guideHand")->getPosition();
    EXPECT_FALSE(row()->isInPlace(row()->findPart(row()->convertToWorldSpace(shown))));

    LarvaPart* head = row()->getParts()[0];
    driver->drag(at(head), at(row()->getParts()[3]), 0.3f);
    EXPECT_EQ(row()->getParts()[0], head);
    EXPECT_FALSE(named("guideHand"));
    driver->wait(4);
    ASSERT_TRUE(named("guideHand"));
    EXPECT_EQ(named("guideHand")->getPosition(), shown);
}

TEST_F(HungryCaterpillarGame, TheRowIsPackedAgainAfterADragThatIsCutOff)
{
    play("left\t5\tTRUE\tFALSE\t\tFALSE\tFALSE");
    interruptDrag(at(row()->getParts()[0]), at(row()->getParts()[3]) + Vec2(60, 200));
    const auto& parts = row()->getParts();
    for (size_t i = 1; i < parts.size(); ++i) {
        EXPECT_NEAR(parts[i]->getBoundingBox().maxX(), parts[i - 1]->getBoundingBox().minX(), 1);
        EXPECT_NEAR(parts[i]->getPositionY(), parts[i]->slotPosition.y, 1);
    }
}

TEST_F(HungryCaterpillarGame, TheSoundOfALongDragEndsWithIt)
{
    play("right\t4\tFALSE\tFALSE\t\tFALSE\tFALSE");
    auto holdLong = [this] {
        driver->press(at(row()->getParts()[1]));
        driver->wait(4);
        return countSounds();
    };
    int whileHeld = holdLong();
    driver->release();
    EXPECT_EQ(holdLong(), whileHeld); // a loop that was left over would add to them
}

} // namespace HalvoGameCommon::HungryCaterpillar
