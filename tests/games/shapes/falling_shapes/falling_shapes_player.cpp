#include "games/shapes/falling_shapes/falling_shapes.h"
#include "games/shapes/falling_shapes/falling_shapes_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::FallingShapes
{

struct FallingShapesPlayer : PlayerOf<FallingShapesScene> {
    void move() override { tapBlock(true); }
    bool moveWrong() override { return tapBlock(false); }

    bool tapBlock(bool fits)
    {
        if (!scene->isAsking()) return false;
        for (auto* block : findAll<FallingShapes>(scene))
            if (!block->isBusy && block->getNumberOfRunningActions() == 0 &&
                scene->getProblem().isAnswer(block->getLook()) == fits) {
                tap(block);
                return true;
            }
        return false;
    }
};

static const Plays<FallingShapesPlayer> fallingShapes;

} // namespace HalvoGameCommon::FallingShapes
