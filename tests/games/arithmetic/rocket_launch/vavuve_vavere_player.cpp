#include "games/arithmetic/rocket_launch/fuel_tank.h"
#include "games/arithmetic/rocket_launch/vavuve_vavere_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::VavuveVavere
{

struct VavuveVaverePlayer : PlayerOf<VavuveVavereScene> {
    void move() override
    {
        if (!scene->isOpen()) return;
        int amount = scene->getTank()->getAmount(), target = scene->getTarget();
        if (amount == target) return fire();
        for (size_t place = kPlaces; place-- > 0;) {
            int value = kPlaceValues[place];
            if (amount > target && getDigit(amount, place) > getDigit(target, place)) return pullOut(place);
            if (amount + value <= target && scene->getOrders().placeValues.contains(value))
                return tap("#fuel" + std::to_string(value));
        }
    }

    bool moveWrong() override
    {
        waitUntil([this] { return scene->isOpen(); }, "the tank is open");
        tap("#fuel1");
        if (scene->getTank()->getAmount() == scene->getTarget()) tap("#fuel1");
        fire();
        return true;
    }

    void pullOut(size_t place)
    {
        wait(0.2f); // it may still be falling
        Vec2 box = getMiddle(scene->getTank()->getTopBox(place));
        stroke({box, box + Vec2(0, 200)});
    }

    void fire()
    {
        tap("#fire");
        awaitVerdict();
    }
};

static const Plays<VavuveVaverePlayer> vavuveVavere;

} // namespace HalvoGameCommon::VavuveVavere
