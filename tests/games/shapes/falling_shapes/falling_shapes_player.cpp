#include "games/shapes/falling_shapes/falling_shapes.h"
#include "games/shapes/falling_shapes/falling_shapes_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::FallingShapes
{

struct FallingShapesPlayer : PlayerOf<FallingShapesScene> {
    void move() override
    {
        if (!scene->isAsking()) return;
        for (auto* block : findAll<FallingShapes>(scene))
            if (!block->isBusy && block->getNumberOfRunningActions() == 0 &&
                scene->getProblem().isAnswer(block->getLook()))
                return tap(block);
    }
};

static const Plays<FallingShapesPlayer> fallingShapes;

} // namespace HalvoGameCommon::FallingShapes
