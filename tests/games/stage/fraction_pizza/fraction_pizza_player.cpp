#include "games/stage/fraction_pizza/fraction_pizza_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::FractionPizza
{

struct FractionPizzaPlayer : PlayerOf<FractionPizzaScene> {
    bool isReady() const override { return Player::isReady() && scene->getStage(); }

    template <class T>
    T* find()
    {
        auto found = findAll<T>(scene->getStage());
        return found.empty() ? nullptr : found[0];
    }

    void move() override
    {
        if (auto* remainder = find<RemainderScreen>()) {
            if (remainder->isAsking()) return answer(remainder->getAskedNumber());
            if (!find<CuttingScreen>() && remainder->findOpenBox()) tap(remainder->findOpenBox());
        } else if (auto* server = find<PizzaServer>()) {
            serve(server);
        } else if (auto* handle = find<SegmentDrag>(); handle && handle->isAwaiting()) {
            Vec2 from = getMiddle(handle), to = handle->getParent()->convertToWorldSpace(handle->getEnd());
            drag(from, from.lerp(to, 1.05f));
        }
        wait(0.3f);
    }

    // A piece that is dropped beside the plate.
    bool moveWrong() override
    {
        if (find<RemainderScreen>()) return false;
        while (!find<PizzaServer>()) move();
        auto* server = find<PizzaServer>();
        if (!server->isServing()) return false;
        Vec2 from = server->convertToWorldSpace(server->getUnplaced()[0]->getGuidePoint());
        drag(from, from - Vec2(300, 300));
        return true;
    }

    void serve(PizzaServer* server)
    {
        if (server->isServing()) {
            Vec2 from = server->getUnplaced()[0]->getGuidePoint();
            drag(server->convertToWorldSpace(from), server->convertToWorldSpace(from + server->getWayToThePlate()));
        } else if (auto* check = static_cast<StageButton*>(findNamed(scene->getStage(), "check"));
                   check->isButtonEnabled()) {
            tap(check);
        }
    }
};

static const Plays<FractionPizzaPlayer> fractionPizza;

} // namespace HalvoGameCommon::FractionPizza
