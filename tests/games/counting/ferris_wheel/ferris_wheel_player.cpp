#include <ranges>

#include "games/counting/ferris_wheel/ferris_wheel_object.h"
#include "games/counting/ferris_wheel/ferris_wheel_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::FerrisWheel
{

struct FerrisWheelPlayer : PlayerOf<FerrisWheelScene> {
    void move() override
    {
        if (auto [car, grip] = findCar(); car) drag(grip, scene->getFrame(car->index));
    }

    // To the nearest place that isn't its own: on a longer way it might come past that one.
    bool moveWrong() override
    {
        auto [car, grip] = findCar();
        if (!car) return false;
        auto getDistance = [&](int place) {
            return place == car->index ? INFINITY
                                       : (scene->getFrame(place)->getPosition() - car->getPosition()).length();
        };
        drag(grip, scene->getFrame(*std::ranges::min_element(std::views::iota(0, 12), {}, getDistance)));
        return true;
    }

    // Parked cars may hide each other, so it takes whichever comes to hand.
    std::pair<FerrisWheelObject*, Vec2> findCar() const
    {
        if (!scene->isOpen()) return {};
        for (FerrisWheelObject* car : scene->getCars()) {
            if (car->getNumberOfRunningActions() > 0) return {};
            for (Vec2 grip : {Vec2(0, -60), Vec2(-85, -160), Vec2(85, -160), Vec2(-85, 35), Vec2(85, 35)}) {
                Vec2 point = car->convertToWorldSpace(grip);
                if (!car->isSlotIn && point.y > 0 && scene->findCar(point) == car) return {car, point};
            }
        }
        return {};
    }
};

static const Plays<FerrisWheelPlayer> ferrisWheel;

} // namespace HalvoGameCommon::FerrisWheel
