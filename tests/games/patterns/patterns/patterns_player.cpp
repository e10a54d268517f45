#include "gamekit/dragging/vesk_slot.h"
#include "games/patterns/patterns/pattern_page.h"
#include "games/patterns/patterns/patterns_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Patterns
{

struct PatternsPlayer : PlayerOf<PatternsScene> {
    void move() override
    {
        if (VeskSlot* slot = awaitBlank()) drag(scene->getPage()->getChoiceFor(slot), slot);
    }

    bool moveWrong() override
    {
        VeskSlot* slot = awaitBlank();
        for (PatternObject* choice : scene->getPage()->getChoices())
            if (choice->isEnable() && choice->getTitle() != slot->getAnswer()) return drag(choice, slot), true;
        return false;
    }

    VeskSlot* awaitBlank()
    {
        waitUntil([this] { return scene->getPage()->getNumberOfRunningActions() == 0; }, "the room stands");
        wait(0.4f);
        return scene->getPage()->getPositionX() < 1 ? scene->getPage()->getLastFreeSlot() : nullptr;
    }
};

static const Plays<PatternsPlayer> patterns;

} // namespace HalvoGameCommon::Patterns
