#include "games/prototypes/sorting_brothers/sorting_bro_scene.h"
#include "tools/play/player.h"

namespace SortingBrothers
{

struct SortingBrothersPlayer : PlayerOf<SortingBroScene> {
    bool give(bool rightly)
    {
        for (const SortingBroObject& object : scene->getBelt()) {
            SortingBroBrotherObject* taker = scene->findTaker(object.thing);
            float x = object.picture->getPositionX();
            if (!taker || x < 150 || x > scene->getContentSize().width - 150) continue;
            const auto& brothers = scene->getBrothers();
            if (!rightly) taker = brothers[taker == brothers[0]];
            drag(getMiddle(object.picture), getMiddle(taker->getArea()));
            return true;
        }
        return false;
    }
    void move() override { give(true); }
    bool moveWrong() override
    {
        while (!give(false)) wait(0.2f);
        return true;
    }
};

static const Plays<SortingBrothersPlayer> sortingBrothers;

} // namespace SortingBrothers
