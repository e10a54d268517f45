#include "games/prototypes/sample_game/sample_game_scene.h"
#include "tools/play/player.h"

struct SampleGamePlayer : PlayerOf<SampleGameScene> {
    void move() override { tap("#correct"); }
    bool moveWrong() override
    {
        tap("#incorrect");
        return true;
    }
};

static const Plays<SampleGamePlayer> sampleGame;
