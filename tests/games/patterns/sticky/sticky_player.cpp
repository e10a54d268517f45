#include "games/patterns/sticky/sticky_scene.h"
#include "tools/play/player.h"

namespace HalvoGameCommon::Sticky
{

// Brings one creature or ready group after the other into the ring, or pulls it out.
struct StickyPlayer : PlayerOf<StickyScene> {
    Film getFilm() const override { return {.problems = 2}; }
    void move() override
    {
        wait(0.6f); // until they stand still
        if (scene->isSolving()) return;
        StickyBody* creature = scene->getGroups().size() > 1 ? chooseGroup() : chooseCreature();
        if (!creature) return;
        auto inWorld = [&](Vec2 point) { return creature->getParent()->convertToWorldSpace(point); };
        const auto& ring = scene->getGroups().front().getMembers();
        Vec2 to = creature->isCounted() ? Vec2(1024, 100) : ring.empty() ? Vec2(1024, 968) : ring[0]->getPosition();
        press(inWorld(creature->getPosition()));
        moveTo(inWorld(to), 0.3f);
        wait(0.3f);
        release();
    }

    StickyBody* chooseCreature() const
    {
        bool tooMany = scene->getCount() > scene->getTarget();
        for (StickyBody* creature : scene->getCreatures())
            if (creature->isCounted() == tooMany) return creature;
        return nullptr;
    }

    // Of the first set of ready groups that makes the target, one that is on the wrong side.
    StickyBody* chooseGroup() const
    {
        const auto& groups = scene->getGroups();
        for (unsigned set = 0; set < 1u << groups.size(); set += 2) {
            int sum = 0;
            StickyBody* misplaced = nullptr;
            for (size_t i = 1; i < groups.size(); ++i) {
                bool belongs = set >> i & 1;
                sum += belongs ? groups[i].getGroupSize() : 0;
                if (belongs != groups[i].isMerged()) misplaced = groups[i].getMembers()[0];
            }
            if (sum == scene->getTarget()) return misplaced;
        }
        fail("no ready groups make the target");
    }
};

static const Plays<StickyPlayer> tallies;

} // namespace HalvoGameCommon::Sticky
