#include "games/counting/ferris_wheel/ferris_wheel_scene.h"

#include "games/counting/ferris_wheel/ferris_wheel_object.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::FerrisWheel
{

TEST(FerrisWheelProblems, AreAClockWithMoreAndMoreCarsOff)
{
    auto countOff = [](int level) {
        std::vector<long> counts;
        for (const Problem& problem : drawProblems(level))
            counts.push_back(std::ranges::count_if(problem, &Place::isProblem));
        return counts;
    };
    EXPECT_THAT(countOff(1), testing::ElementsAre(1, 2, 3, 4));
    EXPECT_THAT(countOff(4), testing::ElementsAre(12));
    EXPECT_THAT(countOff(6), testing::IsEmpty());
    EXPECT_EQ(drawProblems(2)[0][11].number, 12);
    EXPECT_EQ(drawProblems(3)[0][2].number, 15);
    EXPECT_EQ(drawProblems(3)[0][11].number, 0);
    Problem between = drawProblems(5)[0];
    EXPECT_THAT(between[11].number, testing::AnyOf(1, 2, 3, 4));
    EXPECT_EQ(between[10].number, 55 + between[11].number);
}

using FerrisWheelTest = PlayedGame;

TEST_F(FerrisWheelTest, ACarLocksOnlyInItsOwnPlace)
{
    start("FerrisWheel", 1, 5);
    auto* scene = all<FerrisWheelScene>()[0];
    FerrisWheelObject* car = *std::ranges::find(scene->getCars(), false, &FerrisWheelObject::isSlotIn);
    auto isInFront = [&] {
        return std::ranges::all_of(scene->getCars(), [&](FerrisWheelObject* other) {
            return other == car || other->getLocalZOrder() < car->getLocalZOrder();
        });
    };
    EXPECT_TRUE(isInFront());
    auto grip = [&] { return car->convertToWorldSpace({0, -60}); };
    Vec2 parking = car->getPosition(), own = at(scene->getFrame(car->index));
    auto carry = [&](Vec2 to) {
        driver->press(grip());
        driver->moveTo(to);
    };

    carry(at(scene->getFrame((car->index + 6) % kPlaces)));
    driver->release();
    driver->wait(1.5);
    EXPECT_LT(car->getPosition().distance(parking), 1) << "from another's place it jumps back";
    interruptDrag(grip(), {150, 1200});
    EXPECT_LT(car->getPosition().distance(parking), 1);
    carry({150, 1200});
    driver->release();
    driver->wait(1.5);
    EXPECT_LT(grip().distance({150, 1200}), 10) << "elsewhere it stays";
    EXPECT_TRUE(isInFront());
    carry(own);
    EXPECT_TRUE(car->isSlotIn) << "without being let go";
    EXPECT_EQ(misses(), 0);
}

} // namespace HalvoGameCommon::FerrisWheel
