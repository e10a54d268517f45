#include "games/counting/number_train/answer_piece.h"
#include "games/counting/number_train/number_train_scene.h"
#include "games/counting/number_train/train_car.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::NumberTrain
{

struct NumberTrainPlayer : PlayerOf<NumberTrainScene> {
    void load(TrainCar* car, int value)
    {
        if (car->piece && car->piece->value == value) return;
        waitUntil([this] { return isStill(); }, "the train and its pieces to stand");
        drag("#piece" + std::to_string(value), Spot(car, car->getAnswerSpot()));
    }

    bool isStill() const
    {
        auto moves = [](const Node* node) { return node->getNumberOfRunningActions() > 0; };
        return std::ranges::none_of(scene->getPieces(), moves) && std::ranges::none_of(scene->getAnswerCars(), moves);
    }

    void submit()
    {
        if (Node* button = findNamed(scene, "submit")) tap(button);
    }

    void move() override
    {
        for (TrainCar* car : scene->getAnswerCars())
            if (!car->piece || car->piece->value != car->answer) return load(car, car->answer);
        submit();
    }

    bool moveWrong() override
    {
        const auto& cars = scene->getAnswerCars();
        if (cars.size() == 1) {
            auto& pieces = scene->getPieces();
            load(cars[0], pieces[pieces[0]->value == cars[0]->answer]->value);
            return true;
        }
        for (size_t i = 0; i < cars.size(); ++i) load(cars[i], cars[cars.size() - 1 - i]->answer);
        submit();
        return true;
    }
};

static const Plays<NumberTrainPlayer> numberTrain;

} // namespace HalvoGameCommon::NumberTrain
