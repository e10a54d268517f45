#pragma once

#include "app/vesk_game_scene.h"
#include "games/words/math_kicker/answer_cards.h"
#include "games/words/math_kicker/balloon.h"
#include "games/words/math_kicker/shot.h"

namespace WordKicker
{

class Ball;
class BirdGoalkeeper;
class BirdKicker;
class Goalpost;

// Math Kicker: in a penalty shoot-out the card that fills the blank scores a goal, if it comes in time.
class WordKickerScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;
    void handleQuit() override;
    bool showHint() override;
    void hideHint() override;
    void onCorrect() override;

    bool isInputEnabled() const { return inputEnabled_; }
    const AnswerCards* getCards() const { return cards_; }

private:
    enum class Reader { keeperAsking, keeperTelling, kicker };

    const WordKickerProblemStruct& getProblem() const { return problems_[index_]; }
    void showProblem();
    void showBalloon(Balloon::View view);
    void showRestingMark();
    void startTimer();
    void read(Reader reader);

    void onWrong();
    void onTimeOver();
    void shoot(Shot shot);
    void followShot(Shot shot, float delta);
    void afterMiss();
    void goToNextProblem();

    std::vector<WordKickerProblemStruct> problems_;
    std::map<std::string, float> durations_;
    size_t index_ = 0;
    bool inputEnabled_ = false, isTimeUp_ = false;
    float shotTime_ = 0;

    Balloon* balloon_ = nullptr;
    AnswerCards* cards_ = nullptr;
    Goalpost* goal_ = nullptr;
    BirdGoalkeeper* keeper_ = nullptr;
    BirdKicker* kicker_ = nullptr;
    Ball* ball_ = nullptr;
};

} // namespace WordKicker
