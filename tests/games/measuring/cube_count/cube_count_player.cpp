#include "games/measuring/cube_count/cube_count_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::CubeCount
{

// Looks at the solid from another side and from above, and keys the count.
struct CubeCountPlayer : PlayerOf<CubeCountScene> {
    void move() override
    {
        if (!scene->isOpen()) return;
        Vec2 yaw = getMiddle(findNamed(scene, "yaw")), tilt = getMiddle(findNamed(scene, "tilt"));
        drag(yaw, yaw + Vec2(160, 0));
        drag(tilt, tilt + Vec2(0, 40));
        answer(scene->getAnswer());
        awaitVerdict();
    }

    bool moveWrong() override
    {
        answer(scene->getAnswer() + 1);
        return true;
    }
};

static const Plays<CubeCountPlayer> cubeCount;

} // namespace HalvoGameCommon::CubeCount
