#pragma once

#include "games/patterns/common/sticky_base_scene.h"
#include "games/patterns/common/sticky_problems.h"

namespace HalvoGameCommon
{
class TutorialMaskCC;
} // namespace HalvoGameCommon

namespace HalvoGameCommon::Sticky
{

class StickyCounter;

// Tallies: make a ring of so many. The child brings creatures up from the row, or pulls them out of
// the ring, and lets go when it holds the number. There are no wrong answers.
class StickyScene : public StickyBaseScene
{
public:
    bool init() override;
    void prepareStart() override;
    void update(float seconds) override;

    int getTarget() const override { return level_.targets[problemIndex_]; }

private:
    void addTargetBox();
    void addCreatures();
    void addSideGroups();

    void prepareNewStage() override;
    void guide(size_t creature, Vec2 to);
    void onSolve();

    bool canPick(const StickyBody* creature) const override;
    static bool isInRing(const StickyBody* creature);
    void tryToJoin(StickyBody* held) override;
    void settle(StickyBody* leaver) override;

    struct HomeSlot {
        Vec2 position;
        const StickyBody* occupant;
    };

    TalliesLevel level_;
    std::vector<HomeSlot> homeSlots_;
    float homeScale_ = 1; // a long row is a row of smaller creatures
    Node* targetBox_ = nullptr;
    StickyCounter* counter_ = nullptr;
    TutorialMaskCC* mask_ = nullptr; // in the levels that show how
    StickyBody* guided_ = nullptr;
};

} // namespace HalvoGameCommon::Sticky
