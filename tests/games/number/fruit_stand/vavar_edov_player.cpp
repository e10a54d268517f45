#include "games/number/fruit_stand/vavar_edov_scene.h"
#include "tools/play/player.h"

namespace VavarEdov
{

struct FruitStandPlayer : PlayerOf<VavarEdovScene> {
    void move() override
    {
        if (scene->getCards()->isVisible())
            layCard(0);
        else
            moveFruit();
    }

    bool moveWrong() override
    {
        while (!scene->getCards()->isVisible()) moveFruit();
        layCard(5);
        return true;
    }

    // All of it from the first box into the last, which may be the plate.
    void moveFruit()
    {
        wait(0.15f);
        Box *from = scene->getStand()->getBoxes().front(), *to = scene->getStand()->getBoxes().back();
        if (from->isReady()) tap(from);
        for (const MangoSlot& slot : from->slots)
            if (slot.fruit && !slot.fruit->locked) return drag(slot.fruit, to, 0.15f);
    }

    void layCard(int error)
    {
        auto* cards = scene->getCards();
        const auto* blank = scene->getSum()->getOpenBlank();
        if (!blank) return;
        waitUntil([cards] { return !cards->isBusy() && cards->getNumberOfRunningActions() == 0; }, "the cards");
        drag(cards->findCard(std::to_string((std::stoi(blank->digit) + error) % 10)), blank->picture);
        wait(0.3f);
    }
};

static const Plays<FruitStandPlayer> player;

} // namespace VavarEdov
