#pragma once

#include "games/patterns/common/sticky_base_scene.h"
#include "games/patterns/common/sticky_problems.h"

namespace HalvoGameCommon::Sticky
{

// Tally Lab: which group fills the jar up to its number? Only that one is taken in. An empty jar takes any group, and
// gives it back when it is dragged out or another comes. There are no wrong answers.
class TalliesLabScene : public StickyBaseScene
{
public:
    bool init() override;
    void prepareStart() override;
    void update(float seconds) override;

    int getTarget() const override { return problems_[problemIndex_].target; }

private:
    void addJar();
    void addRays();

    void prepareNewStage() override;
    void addGroup(const StickyGroup::Manner& manner, int size);
    void onSolve();
    void vanish(StickyBody* creature);

    bool canPick(const StickyBody* creature) const override { return !solving_ && creature->pickable; }
    void tryToJoin(StickyBody* held) override;
    void onRelease(StickyBody* creature) override;
    void settle(StickyBody*) override {} // its group has its rack

    std::vector<LabProblem> problems_;
    Node *jar_ = nullptr, *fire_ = nullptr, *rays_ = nullptr;
};

} // namespace HalvoGameCommon::Sticky
