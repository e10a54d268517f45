#include "games/arithmetic/number_balance/board.h"
#include "games/arithmetic/number_balance/box.h"
#include "games/arithmetic/number_balance/razozarid_ivuvevuve_scene.h"
#include "games/arithmetic/number_balance/slot.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::RazozaridIvuvevuve
{

// Fills free places with the right boxes; where none is free, it drops a wrong box off.
struct RazozaridIvuvevuvePlayer : PlayerOf<RazozaridIvuvevuveScene> {
    static constexpr float kBelowThePlates = 450;

    void move() override
    {
        if (!scene->takesTouches()) return;
        if (auto free = getFreeSlots(); !free.empty()) return carry(findBox(free[0], true), free[0]);
        for (Box* box : scene->getBoard()->getBoxes())
            if (!box->slot->isInTray && !fits(box, box->slot)) return dropOff(box);
    }

    bool moveWrong() override
    {
        waitUntil([this] { return scene->takesTouches(); }, "the scale stands still");
        if (scene->getProblem().rearranges) {
            Box* box = findBox(scene->getBoard()->getPlateSlots()[0], false);
            Slot* slot = box->slot;
            dropOff(box);
            carry(box, slot);
            return true;
        }
        for (auto free = getFreeSlots(); !free.empty(); free = getFreeSlots())
            carry(findBox(free[0], free.size() > 1), free[0]);
        return true;
    }

    bool fits(const Box* box, const Slot* slot) const
    {
        return box->getText() == scene->getProblem().answer[slot->place];
    }

    std::vector<Slot*> getFreeSlots() const
    {
        auto slots = scene->getBoard()->getPlateSlots();
        std::erase_if(slots, [](Slot* slot) { return slot->getBox(); });
        return slots;
    }

    Box* findBox(const Slot* slot, bool right) const
    {
        for (Box* box : scene->getBoard()->getBoxes())
            if (!box->isLocked && fits(box, slot) == right && (box->slot->isInTray || !fits(box, box->slot)))
                return box;
        fail("there is no such box");
    }

    // From below, since a box lands on the first free place that it passes.
    void carry(const Box* box, const Slot* slot)
    {
        press(box);
        moveTo({box->getPositionX(), kBelowThePlates});
        moveTo({slot->getPositionX(), kBelowThePlates});
        moveTo(slot->getPosition());
        release();
        wait(0.2f);
    }

    void dropOff(const Box* box)
    {
        stroke({box->getPosition(), {box->getPositionX(), kBelowThePlates}});
        wait(0.2f);
    }
};

static const Plays<RazozaridIvuvevuvePlayer> razozaridIvuvevuve;

} // namespace HalvoGameCommon::RazozaridIvuvevuve
