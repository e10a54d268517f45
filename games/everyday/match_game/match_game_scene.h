#pragma once

#include "app/vesk_game_scene.h"

namespace MatchGame
{

class MatchGameCard;

// Same or Different: eight cards are shown for a moment and turned over; the child finds the four pairs. A wrong pair
// is no miss.
class MatchGameScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;

    bool awaitsPick() const { return awaitsPick_; }
    MatchGameCard* getFirstCard() const { return first_; }

private:
    void startNewStage(float delay);
    void onPicked(MatchGameCard* card);
    void takePair(MatchGameCard* second);
    void turnBack(MatchGameCard* second);
    void finishStage();

    Json::Value problems_;
    MatchGameCard* first_ = nullptr;
    int pairsFound_ = 0;
    bool awaitsPick_ = false;
};

} // namespace MatchGame
