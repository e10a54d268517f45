#include "games/counting/number_blocks/number_blocks_object.h"
#include "games/counting/number_blocks/number_blocks_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::NumberBlocks
{

struct NumberBlocksPlayer : PlayerOf<NumberBlocksScene> {
    void move() override
    {
        NumberBlocksObject* block = scene->getNextBlock();
        if (block && block->canBeTaken()) drag(block, findNamed(scene, "frame"));
    }
};

static const Plays<NumberBlocksPlayer> numberBlocks;

} // namespace HalvoGameCommon::NumberBlocks
