#include "games/counting/number_train/number_train_scene.h"

#include "games/counting/number_train/answer_piece.h"
#include "games/counting/number_train/train_car.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::NumberTrain
{

// Five cars, for 1 to 5
struct NumberTrainTest : PlayedGame {
    void SetUp() override
    {
        start("CircusTrain", 3, 5);
        scene = all<NumberTrainScene>()[0];
    }
    Vec2 getSpot(int car)
    {
        return scene->getAnswerCars()[car]->convertToWorldSpace(scene->getAnswerCars()[car]->getAnswerSpot());
    }
    void load(int value, int car, Vec2 beside = {})
    {
        driver->drag(at(named("piece" + std::to_string(value))), getSpot(car) + beside);
        driver->wait(0.5);
    }
    std::string getLoad()
    {
        std::string load;
        for (TrainCar* car : scene->getAnswerCars()) load += car->piece ? std::to_string(car->piece->value) : "-";
        return load;
    }

    NumberTrainScene* scene = nullptr;
};

TEST_F(NumberTrainTest, PiecesSwapOrPushEachOtherHome)
{
    load(1, 0);
    load(2, 1);
    load(1, 1);
    EXPECT_EQ(getLoad(), "21---");
    load(3, 0);
    EXPECT_EQ(getLoad(), "31---");
    interruptDrag(getSpot(0), getSpot(2));
    EXPECT_EQ(getLoad(), "-1---");
    for (AnswerPiece* piece : scene->getPieces())
        EXPECT_EQ(piece->getPosition().distance(piece->home) < 1, piece->value != 1);
    EXPECT_EQ(misses(), 0);
}

TEST_F(NumberTrainTest, OnAPhoneAPieceMayLieFourMillimetersBesideItsPlace)
{
    launch({.size = {1280, 720}, .dpi = 320});
    driver->startGame("CircusTrain", 3);
    driver->wait(5);
    scene = all<NumberTrainScene>()[0];
    load(1, 0, {107, 0});
    load(2, 1, {-107, 0});
    EXPECT_EQ(getLoad(), "12---");
}

TEST_F(NumberTrainTest, OnlyWrongPiecesFallOutAndTheHintShowsTheFirstThatIsMissing)
{
    int car = 0;
    for (int value : {1, 4, 3, 2, 5}) {
        driver->tap(at(named("submit"))); // too early
        load(value, car++);
    }
    EXPECT_EQ(misses(), 0);
    driver->tap(at(named("submit")));
    driver->wait(1);
    EXPECT_EQ(getLoad(), "1-3-5");
    EXPECT_EQ(misses(), 1);
    scene->showHint();
    EXPECT_EQ(Finger::findAll<Label>(named("hint")).at(0)->getString(), "2");
    EXPECT_LT(at(named("hint")).distance(getSpot(1)), 1);
    scene->hideHint();
    EXPECT_FALSE(named("hint"));
}

} // namespace HalvoGameCommon::NumberTrain
