#include "games/boards/cuckoo/cuckoo_hole.h"
#include "games/boards/cuckoo/cuckoo_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Cuckoo
{

struct CuckooPlayer : PlayerOf<CuckooScene> {
    bool isReady() const override { return scene->isWaitingForReady() || scene->isAnswering(); }

    void move() override
    {
        if (scene->isWaitingForReady()) return tap("#ready");
        for (int number : scene->getSequence())
            if (!scene->getHole(number)->solved) return touch(scene->getHole(number));
    }

    bool moveWrong() override
    {
        if (scene->isWaitingForReady()) tap("#ready");
        waitUntil([this] { return scene->isAnswering(); }, "the sequence is shown");
        for (int number = 1; number <= kHoles; ++number) {
            if (scene->getHole(number)->getAnswerOrder() > 0) continue;
            touch(scene->getHole(number));
            return true;
        }
        return false;
    }

    void touch(CuckooHole* hole)
    {
        if (hole->canBePressed()) tap(hole->convertToWorldSpace({}));
    }
};

static const Plays<CuckooPlayer> cuckoo;

} // namespace HalvoGameCommon::Cuckoo
