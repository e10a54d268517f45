#include "games/number/fish_tank/fish_tank_scene.h"
#include "tools/play/player.h"

namespace FishTank
{

struct FishTankPlayer : PlayerOf<FishTankScene> {
    void move() override
    {
        if (scene->getAquarium()->isOpen())
            moveFish();
        else
            layCard(true);
    }

    bool moveWrong() override
    {
        while (scene->getAquarium()->isOpen()) moveFish();
        waitUntil([this] { return scene->getBoard() != nullptr; }, "the equation");
        wait(1);
        return layCard(false);
    }

    // The fish in front, of those that are to spare.
    void moveFish()
    {
        wait(0.15f);
        Aquarium* aquarium = scene->getAquarium();
        Tank* wanting = std::ranges::max(aquarium->getTanks(), {},
                                         [](Tank* tank) { return std::pair(tank->getMissing(), tank->isSource()); });
        auto fish = findAll<Fish>(aquarium);
        for (auto one = fish.rbegin(); one != fish.rend(); ++one) {
            Tank* tank = (*one)->getTank();
            if (tank->getMissing() >= 0 && (!tank->isSource() || wanting->isSource())) continue;
            return drag(*one, {wanting->getParent(), wanting->getWater().center()}, 0.15f);
        }
    }

    bool layCard(bool right)
    {
        EquationBoard* board = scene->getBoard();
        if (!board || board->getEquation().isComplete()) return false;
        const Equation& equation = board->getEquation();
        size_t slot = equation.findOpenSlot();
        for (EquationCard* card : board->getCards()) {
            if (!card->isInTray() || equation.accepts(slot, card->getText()) != right) continue;
            drag(card, board->getSlot(slot));
            return true;
        }
        return false;
    }
};

static const Plays<FishTankPlayer> player;

} // namespace FishTank
