#include "games/counting/ferris_wheel/ferris_wheel_object.h"
#include "games/counting/ferris_wheel/ferris_wheel_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::FerrisWheel
{

// Parked cars may hide each other, so it takes whichever comes to hand.
struct FerrisWheelPlayer : PlayerOf<FerrisWheelScene> {
    void move() override
    {
        if (!scene->isOpen()) return;
        for (FerrisWheelObject* car : scene->getCars()) {
            if (car->getNumberOfRunningActions() > 0) return;
            for (Vec2 grip : {Vec2(0, -60), Vec2(-85, -160), Vec2(85, -160), Vec2(-85, 35), Vec2(85, 35)}) {
                Vec2 point = car->convertToWorldSpace(grip);
                if (!car->isSlotIn && scene->findCar(point) == car) return drag(point, scene->getFrame(car->index));
            }
        }
    }
};

static const Plays<FerrisWheelPlayer> ferrisWheel;

} // namespace HalvoGameCommon::FerrisWheel
