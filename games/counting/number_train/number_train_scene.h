#pragma once

#include "gamekit/halvo_game_scene.h"
#include "games/counting/number_train/number_train_problems.h"

namespace HalvoGameCommon::NumberTrain
{

class AnswerPiece;
class TrainCar;

// Number Train: a monster on a train asks for the largest, the smallest or all in order, and the child loads the cars.
class NumberTrainScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    bool showHint() override;
    void hideHint() override;

    const std::vector<TrainCar*>& getAnswerCars() const { return answerCars_; }
    const std::vector<AnswerPiece*>& getPieces() const { return pieces_; }

private:
    void addLandscape();
    void addSubmitButton();

    void setProblem();
    void buildTrain();
    void trainCome();
    void answerCome();
    bool isLongTrain() const { return cars_.size() > 2; }

    void drop(AnswerPiece* piece);
    void checkReadyToSubmit();
    void judge();
    void onCorrect();
    void trainGo();

    std::vector<Problem> problems_;
    size_t problem_ = 0;

    Node *land_ = nullptr, *blockers_ = nullptr;
    Button* submit_ = nullptr;
    std::vector<TrainCar*> cars_, answerCars_; // from the front
    std::vector<AnswerPiece*> pieces_;
    Ref<Node> hint_;
};

} // namespace HalvoGameCommon::NumberTrain
