#include "games/counting/counting/counting_object.h"
#include "games/counting/counting/counting_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Counting
{

// Touches one thing after the other, and answers with what it has counted.
struct CountingPlayer : PlayerOf<CountingScene> {
    void move() override
    {
        if (!scene->isOpen()) return;
        int count = 0;
        for (CountingObject* thing : findAll<CountingObject>(scene)) {
            if (!thing->isCounted) return tap(thing);
            count += thing->pieces;
        }
        if (count == scene->getProblem().count) answer(count);
    }

    bool moveWrong() override
    {
        answer(scene->getProblem().count + 1);
        return true;
    }
};

static const Plays<CountingPlayer> counting;

} // namespace HalvoGameCommon::Counting
