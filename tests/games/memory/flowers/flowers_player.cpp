#include "games/memory/flowers/flower_bed.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Flowers
{

// Also plays the readiness twin.
struct FlowersPlayer : PlayerOf<FlowerBed> {
    void move() override
    {
        if (scene->isOpen()) tap(scene->getSequence()[scene->getTapCount()]);
    }

    bool moveWrong() override
    {
        waitUntil([this] { return scene->isOpen(); }, "the sequence has been shown");
        auto sequence = scene->getSequence();
        for (auto object = sequence.rbegin(); object != sequence.rend(); ++object) tap(*object);
        return true;
    }
};

static const Plays<FlowersPlayer> flowers;

} // namespace HalvoGameCommon::Flowers
