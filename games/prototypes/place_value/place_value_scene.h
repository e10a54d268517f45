#pragma once

#include "app/vesk_game_scene.h"

namespace PlaceValue
{

// The shell of a game: it counts problems, but shows none and takes no input.
class PlaceValueScene : public VeskGameScene
{
public:
    bool init() override;
    void prepareNewGameWithLevel(const Json::Value& parameters) override;
    void handleStart() override;

    void onSolved();

private:
    void goToNextOrFinish();

    int total_ = 0, solved_ = 0;
};

} // namespace PlaceValue
