#pragma once

#include <vector>

#include "games/patterns/common/sticky_formation.h"

namespace HalvoGameCommon::Sticky
{

class StickyBody;

// Creatures that hold hands.
class StickyGroup
{
public:
    struct Manner {
        Vec2 position;
        StickyFormation::Type formation = StickyFormation::Type::circle;
        bool detachable = false; // a member that is pulled far enough breaks away
        int roomFor = 20;        // more members shrink, so that the group grows no wider
    };
    explicit StickyGroup(const Manner& manner) : manner_(manner) {}

    void addSticky(StickyBody* creature); // at the place nearest to it
    void removeSticky(StickyBody* creature);
    // Another group joins as a whole, and leaves as a whole with any of its members.
    void addSubgroup(StickyGroup* other);
    void removeStickyAndSubGroup(StickyBody* creature);
    void regroup(); // everybody takes the nearest place anew

    void update(float seconds);

    const std::vector<StickyBody*>& getMembers() const { return members_; }
    int getGroupSize() const { return int(members_.size()); }
    bool isMerged() const { return merged_; }

private:
    void refreshFormation();
    size_t findClosestFormationIndex(const StickyBody* creature) const;
    Vec2 getAnchor(size_t index) const;
    float getShrinking() const;
    bool breaksAway(StickyBody* member) const;

    Manner manner_;
    StickyFormation formation_;
    std::vector<StickyBody*> members_;
    bool merged_ = false;
};

} // namespace HalvoGameCommon::Sticky
