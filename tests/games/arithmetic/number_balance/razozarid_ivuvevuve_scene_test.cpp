#include "games/arithmetic/number_balance/razozarid_ivuvevuve_scene.h"

#include "games/arithmetic/number_balance/board.h"
#include "games/arithmetic/number_balance/box.h"
#include "games/arithmetic/number_balance/scale.h"
#include "games/arithmetic/number_balance/slot.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::RazozaridIvuvevuve;

class BalanceTest : public PlayedGame
{
protected:
    static constexpr int kLevels = 13, kRearranging = 10;

    static RazozaridIvuvevuveScene* game() { return all<RazozaridIvuvevuveScene>().at(0); }
    static float getTilt() { return all<Scale>().at(0)->getPart("spriteBalancing")->getRotation(); }
    // Whatever lies at the places
    static Tokens look()
    {
        Tokens seen;
        for (Slot* slot : game()->getBoard()->getPlateSlots())
            for (Box* box : all<Box>())
                if (box->getPosition().distance(slot->getPosition()) < 1) seen[slot->place] = box->getText();
        return seen;
    }
};

TEST_F(BalanceTest, EveryRowCanBeBalancedWithItsBoxesAndIsNotAtFirst)
{
    start("RazozaridIvuvevuve", 1, 0);
    for (int draw = 0; draw < 30 * kLevels; ++draw) {
        for (const ProblemStruct& problem : loadProblems(1 + draw % kLevels)) {
            SCOPED_TRACE(spell(problem.answer, Plate::left) + " " + spell(problem.answer, Plate::right));
            ASSERT_EQ(weigh(problem.answer, Plate::left), weigh(problem.answer, Plate::right));
            std::multiset<std::string> boxes(problem.plates.begin(), problem.plates.end());
            boxes.insert(problem.tray.begin(), problem.tray.end());
            ASSERT_TRUE(std::ranges::includes(boxes, std::multiset(problem.answer.begin(), problem.answer.end())));
            if (!problem.rearranges) continue;
            ASSERT_NE(weigh(problem.plates, Plate::left), weigh(problem.plates, Plate::right));
            ASSERT_GT(problem.trayPlaces, problem.tray.size());
        }
    }
}

TEST_F(BalanceTest, TheHeavierSideSinksWithoutAMissAndTheHintLevelsIt)
{
    start("RazozaridIvuvevuve", kRearranging, 4);
    const ProblemStruct& problem = game()->getProblem();
    float tilt = weigh(problem.plates, Plate::left) > weigh(problem.plates, Plate::right) ? -10 : 10;
    EXPECT_FLOAT_EQ(getTilt(), tilt);
    EXPECT_EQ(misses(), 0);

    AppController::getInstance()->showHint();
    driver->wait(0.1f);
    EXPECT_EQ(getTilt(), 0);
    EXPECT_EQ(look(), problem.answer);
    Vec2 shown = game()->getBoard()->getBoxes().front()->getPosition();
    AppController::getInstance()->hideHint();
    driver->tap(shown); // in the same frame, like the touch that ends the hint
    driver->wait(0.1f);
    EXPECT_FLOAT_EQ(getTilt(), tilt);
    EXPECT_EQ(look(), problem.plates);
}

TEST_F(BalanceTest, ABoxLaidOnAnotherTakesItsPlaceButNotWhenItOnlyPasses)
{
    start("RazozaridIvuvevuve", 1, 4);
    auto slots = game()->getBoard()->getPlateSlots();
    const Slot* open = *std::ranges::find(slots, nullptr, &Slot::getBox);
    const std::string& answer = game()->getProblem().answer[open->place];
    auto findInTray = [&](bool right) {
        return *std::ranges::find_if(game()->getBoard()->getBoxes(), [&](Box* box) {
            return box->slot->isInTray && (box->getText() == answer) == right;
        });
    };
    Box *wrong = findInTray(false), *right = findInTray(true);
    driver->drag(wrong->getPosition(), open->getPosition());
    driver->wait(3);
    driver->press(right->getPosition());
    driver->moveTo(open->getPosition());
    EXPECT_EQ(open->getBox(), wrong);
    driver->release();
    EXPECT_EQ(open->getBox(), right);
    EXPECT_TRUE(wrong->slot->isInTray);
    EXPECT_EQ(misses(), 1);
}

TEST_F(BalanceTest, ABoxLandsWhereAFreePlaceHasSwungUnderIt)
{
    start("RazozaridIvuvevuve", 1, 4);
    auto slots = game()->getBoard()->getPlateSlots();
    Slot* open = *std::ranges::find(slots, nullptr, &Slot::getBox);
    Box* box = *std::ranges::find_if(game()->getBoard()->getBoxes(), [](Box* one) { return one->slot->isInTray; });
    driver->press(box->getPosition());
    open->setPosition(box->getPosition());
    driver->release();
    EXPECT_EQ(open->getBox(), box);
}

TEST_F(BalanceTest, ADroppedBoxFallsIntoTheTrayButAnInterruptedOneGoesBack)
{
    start("RazozaridIvuvevuve", kRearranging, 4);
    Box* box = game()->getBoard()->getBoxes()[0];
    Vec2 home = box->getPosition(), air = home + Vec2(0, 350);
    interruptDrag(home, air);
    EXPECT_EQ(box->getPosition(), home);
    driver->drag(home, air);
    EXPECT_TRUE(box->slot->isInTray);
    EXPECT_EQ(misses(), 0);
}
