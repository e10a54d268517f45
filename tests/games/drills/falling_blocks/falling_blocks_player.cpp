#include "games/drills/falling_blocks/falling_blocks_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::FallingBlocks
{

struct FallingBlocksPlayer : PlayerOf<FallingBlocksScene> {
    void give(int tooMany)
    {
        const FallingBlocksProblem& problem = scene->getProblem();
        answer(problem.lhs + (problem.op == '+' ? problem.rhs : -problem.rhs) + tooMany);
    }
    void move() override
    {
        if (scene->isOpen()) give(0);
    }
    bool moveWrong() override
    {
        give(1);
        return true;
    }
};

static const Plays<FallingBlocksPlayer> fallingBlocks;

} // namespace HalvoGameCommon::FallingBlocks
