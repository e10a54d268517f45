#pragma once

#include "app/vesk_game_scene.h"
#include "ui/run_after.h"

namespace NumberGames
{

// What the scenes of the number games begin and end with.
class NumberGameScene : public VeskGameScene
{
public:
    void onExit() override;

protected:
    // Two halves that mirror each other about the scene's middle; `edge` is 1 for their top, 0 for their foot.
    void addMirrored(const std::string& picture, float y, float edge);
    bool isWideScreen() const;
};

} // namespace NumberGames
