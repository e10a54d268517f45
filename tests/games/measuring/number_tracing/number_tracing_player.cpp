#include "gamekit/tracing/trace_field.h"
#include "games/measuring/number_tracing/hockey_field.h"
#include "games/measuring/number_tracing/hockey_puck.h"
#include "games/measuring/number_tracing/number_tracing_scene.h"
#include "tests/gamekit/tracing/finger_way.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Tracing
{

// Counts the pucks where it must, and drags the arrow along each stroke.
struct NumberTracingPlayer : PlayerOf<NumberTracingScene> {
    void move() override
    {
        if (!scene->isOpen()) return;
        if (scene->getTraceField()->touchEnabled) return stroke(inFingerSteps(scene->getTraceField()->getWayAhead()));
        if (HockeyPuck* puck = scene->getPuckField()->getFreePuck()) tap(puck);
    }
};

static const Plays<NumberTracingPlayer> numberTracing;

} // namespace HalvoGameCommon::Tracing
