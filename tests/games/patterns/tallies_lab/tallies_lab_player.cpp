#include "games/patterns/tallies_lab/tallies_lab_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Sticky
{

// Drags the group that is missing into the jar, or out again what shouldn't have gone in.
struct TalliesLabPlayer : PlayerOf<TalliesLabScene> {
    void move() override
    {
        wait(1); // until they stand still
        if (scene->isSolving()) return;
        if (const StickyGroup* rack = findRack(true)) return bringIn(*rack);
        for (const StickyGroup& group : scene->getGroups())
            if (group.isMerged()) return carry(group.getMembers()[0], {200, 700});
        fail("no group fills the jar");
    }

    bool moveWrong() override
    {
        wait(1);
        bringIn(*findRack(false));
        return true;
    }

    const StickyGroup* findRack(bool fits) const
    {
        const auto& groups = scene->getGroups();
        for (size_t i = 1; i < groups.size(); ++i)
            if (!groups[i].isMerged() && fits == (scene->getCount() + groups[i].getGroupSize() == scene->getTarget()))
                return &groups[i];
        return nullptr;
    }

    void bringIn(const StickyGroup& rack)
    {
        const auto& jar = scene->getGroups().front().getMembers();
        carry(rack.getMembers()[0], jar.empty() ? Vec2(1024, 572) : jar[0]->getPosition());
    }

    void carry(const StickyBody* creature, Vec2 to)
    {
        Node* layer = creature->getParent();
        press(layer->convertToWorldSpace(creature->getPosition()));
        moveTo(layer->convertToWorldSpace(to), 0.3f);
        wait(0.3f);
        release();
    }
};

static const Plays<TalliesLabPlayer> talliesLab;

} // namespace HalvoGameCommon::Sticky
