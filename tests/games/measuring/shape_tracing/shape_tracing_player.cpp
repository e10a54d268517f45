#include "games/measuring/shape_tracing/shape_tracing_scene.h"
#include "games/measuring/shape_tracing/tracing_field.h"
#include "tests/gamekit/tracing/finger_way.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Tracing
{

struct ShapeTracingPlayer : PlayerOf<ShapeTracingScene> {
    void move() override { stroke(inFingerSteps(scene->getField()->getWayAhead())); }
};

static const Plays<ShapeTracingPlayer> shapeTracing;

} // namespace HalvoGameCommon::Tracing
