#include "games/stage/common/segment_drag.h"
#include "games/stage/origami/origami_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Origami
{

struct OrigamiPlayer : PlayerOf<OrigamiScene> {
    bool isReady() const override
    {
        return Player::isReady() && (findFold() || findScissors() || scene->getStage()->isPlacing());
    }

    void move() override
    {
        if (SegmentDrag* fold = findFold()) {
            Vec2 from = getMiddle(fold), to = fold->getParent()->convertToWorldSpace(fold->getEnd());
            return stroke({from, from.lerp(to, 1.05f)});
        }
        if (Node* scissors = findScissors()) return tap(getMiddle(scissors));
        for (Origami_slot* slot : scene->getStage()->getSlots())
            if (slot->placedItem && !belongs(slot->placedItem, slot)) return tap("#undoButton");
        for (Origami_slot* slot : scene->getStage()->getSlots())
            for (Origami_item* item : scene->getStage()->getItems())
                if (!slot->placedItem && !item->inSlot && belongs(item, slot)) return lay(item, slot->getTarget());
        if (findNamed(scene, "checkButton")) tap("#checkButton");
    }

    // A shape beside its place, and for a guess one in a wrong place or too few.
    bool moveWrong() override
    {
        while (!scene->getStage()->isPlacing()) isReady() ? move() : wait(0.2f);
        Origami_item* item = scene->getStage()->getItems()[0];
        lay(item, {kPaperMiddle.x, 250});
        const auto& slots = scene->getStage()->getSlots();
        if (!findNamed(scene, "checkButton") || slots.size() < 2) return true;
        lay(item, slots[0]->getTarget());
        tap("#checkButton");
        return true;
    }

    static bool belongs(Origami_item* item, Origami_slot* slot) { return item->piece.place.shape == slot->place.shape; }

    void lay(Origami_item* item, Vec2 target)
    {
        wait(0.3f);
        Vec2 from = getMiddle(item->hitArea);
        drag(from, from + scene->getStage()->convertToWorldSpace(target) - item->convertToWorldSpace({}));
        wait(0.2f);
    }

    SegmentDrag* findFold() const
    {
        auto folds = findAll<SegmentDrag>(scene);
        return !folds.empty() && folds[0]->isAwaiting() ? folds[0] : nullptr;
    }

    Node* findScissors() const
    {
        for (Origami_item* item : findAll<Origami_item>(scene))
            if (item->waitsForCut()) return item->getScissors();
        return nullptr;
    }
};

static const Plays<OrigamiPlayer> origami;

} // namespace HalvoGameCommon::Origami
