#include "games/arithmetic/catch_the_tally/cannon.h"
#include "games/arithmetic/catch_the_tally/ruler.h"
#include "games/arithmetic/catch_the_tally/zoduz_udodu_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::ZoduzUdodu
{

struct ZoduzUdoduPlayer : PlayerOf<ZoduzUdoduScene> {
    void move() override
    {
        if (scene->getCannon()->isCharged()) shootAt(scene->getProblem().getTarget());
    }

    bool moveWrong() override
    {
        waitUntil([this] { return scene->getCannon()->isCharged(); }, "the cannon is charged");
        shootAt(scene->getProblem().getTarget() < 0.5f ? 0.83f : 0.17f);
        return true;
    }

    void shootAt(float part)
    {
        float turn = Cannon::getAngleFor(Ruler::getX(part)) - scene->getCannon()->getAngle();
        Vec2 base = getMiddle(findNamed(scene, "cannon"));
        stroke({base, base + Vec2(turn * Cannon::getPointsADegree(), 0)});
        awaitVerdict();
    }
};

static const Plays<ZoduzUdoduPlayer> zoduzUdodu;

} // namespace HalvoGameCommon::ZoduzUdodu
