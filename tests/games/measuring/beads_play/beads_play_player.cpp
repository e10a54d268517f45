#include "games/measuring/beads_play/bead_rope.h"
#include "games/measuring/beads_play/beads_play_beads.h"
#include "games/measuring/beads_play/beads_play_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::BeadsPlay
{

// Leads the rope's head to the next bead, by way of the middle, where none lies.
struct BeadsPlayPlayer : PlayerOf<BeadsPlayScene> {
    void move() override
    {
        if (!scene->canDrag()) return;
        size_t next = scene->countThreaded();
        press(getMiddle(scene->getRope()->getHead()));
        moveTo(getMiddle(scene), 0.3f);
        for (int tries = 0; tries < 20 && scene->countThreaded() == next; ++tries)
            moveTo(getMiddle(scene->getBeads()[next]), 0.15f); // it may roll away
        release();
    }
};

static const Plays<BeadsPlayPlayer> beadsPlay;

} // namespace HalvoGameCommon::BeadsPlay
