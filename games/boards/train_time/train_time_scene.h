#pragma once

#include <functional>
#include <map>
#include <vector>

#include "gamekit/halvo_game_scene.h"
#include "games/boards/train_time/time_problems.h"

namespace HalvoGameCommon::TrainTime
{

class SpokenTime;
class Train;
class TrainTimeCard;

// Train Time: a train brings a clock. The child lays its time with number cards, hears it, and the train goes on.
class TrainTimeScene : public HalvoGameScene
{
public:
    bool init() override;
    void prepareStart() override;
    void handleStart() override { prepareTrain(0); }

    bool isOpen() const { return isOpen_; }
    const Train* getTrain() const { return train_; }
    const std::vector<TrainTimeCard*>& getDeck() const { return deck_; } // the cards that aren't on the train

private:
    void addLandscape();
    void listen();

    void prepareTrain(float delay);
    void dealCards();
    TrainTimeCard* addCard(int number, Size size, Vec2 home, float fromX);
    void slideCards(float seconds, const std::function<Vec2(const TrainTimeCard*)>& getGoal);
    void arrive();
    void ride(float x, std::function<void()> then);

    bool pickUp(Touch* touch);
    void follow(Touch* touch);
    void letGo(int finger);
    void fill(TrainTimeCard* slot, TrainTimeCard* card);
    void settle();
    void solve();
    void depart();

    const TimeProblem& getTime() const { return level_.problems[problem_]; }
    bool hasAllDigits() const { return level_.deckSize == kAllDigits; }

    Level level_;
    size_t problem_ = 0;
    bool isOpen_ = false;

    Train* train_ = nullptr;
    SpokenTime* voice_ = nullptr;
    std::vector<TrainTimeCard*> deck_;
    std::vector<TrainTimeCard*> justLaid_;
    std::map<int, TrainTimeCard*> held_; // by finger
};

} // namespace HalvoGameCommon::TrainTime
