#include "games/patterns/common/sticky_group.h"

#include "gamekit/play_effect.h"
#include "games/patterns/common/sticky_body.h"

namespace HalvoGameCommon::Sticky
{

// --- Places

float StickyGroup::getShrinking() const
{
    int places = int(formation_.getPlaces().size());
    return places > manner_.roomFor ? std::sqrt(float(manner_.roomFor) / float(places)) : 1;
}

Vec2 StickyGroup::getAnchor(size_t index) const
{
    return manner_.position + formation_.getPlaces()[index].anchor * getShrinking();
}

size_t StickyGroup::findClosestFormationIndex(const StickyBody* creature) const
{
    auto getWay = [&](size_t index) { return getAnchor(index).distance(creature->getPosition()); };
    size_t closest = 0;
    for (size_t i = 1; i < formation_.getPlaces().size(); ++i)
        if (getWay(i) < getWay(closest)) closest = i;
    return closest;
}

void StickyGroup::refreshFormation()
{
    formation_.setFormation(getGroupSize(), manner_.formation);
    auto at = [this](int index) { return index == StickyFormation::kNobody ? nullptr : members_[size_t(index)]; };
    for (size_t i = 0; i < members_.size(); ++i) {
        StickyBody* member = members_[i];
        member->group = this;
        member->anchor = getAnchor(i);
        if (!member->dragging) member->goal = member->anchor;
        member->goalScale = getShrinking();
        member->leftNeighbour = at(formation_.getPlaces()[i].left);
        member->rightNeighbour = at(formation_.getPlaces()[i].right);
    }
}

// --- Members

void StickyGroup::addSticky(StickyBody* creature)
{
    formation_.setFormation(getGroupSize() + 1, manner_.formation);
    members_.insert(members_.begin() + long(findClosestFormationIndex(creature)), creature);
    refreshFormation();
}

void StickyGroup::removeSticky(StickyBody* creature)
{
    creature->group = nullptr;
    creature->leftNeighbour = creature->rightNeighbour = nullptr;
    creature->updateHands();
    std::erase(members_, creature);
    refreshFormation();
}

void StickyGroup::addSubgroup(StickyGroup* other)
{
    other->merged_ = true;
    for (StickyBody* member : other->members_) {
        member->formerGroup = other;
        members_.push_back(member);
    }
    refreshFormation();
}

void StickyGroup::removeStickyAndSubGroup(StickyBody* creature)
{
    StickyGroup* other = creature->formerGroup;
    if (!other) return;
    for (StickyBody* member : other->members_) {
        member->formerGroup = nullptr;
        member->state = StickyBody::State::leaving;
        std::erase(members_, member);
    }
    other->merged_ = false;
    other->regroup();
    refreshFormation();
}

void StickyGroup::regroup()
{
    for (StickyBody* member : std::exchange(members_, {})) addSticky(member);
}

// --- A moment passes

bool StickyGroup::breaksAway(StickyBody* member) const
{
    constexpr float kLongestArm = 640;
    constexpr Rect kField{60, 340, 1928, 1000}; // below it they wait, out of the ring's reach
    return manner_.detachable && member->state == StickyBody::State::inside &&
           (member->getArmLength() > kLongestArm || !kField.contains(member->getPosition()));
}

void StickyGroup::update(float seconds)
{
    constexpr float kStretchedArm = 220;
    if (merged_) return;
    StickyBody* held = nullptr;
    for (StickyBody* member : members_) {
        member->updatePos(seconds);
        if (member->dragging)
            held = member;
        else
            member->stretchSounded = false;
    }
    if (held && held->getArmLength() > kStretchedArm) {
        if (!std::exchange(held->stretchSounded, true)) playEffect("stickystretch.mp3");
        held->startSweating();
    }
    if (held && breaksAway(held)) {
        held->state = StickyBody::State::leaving;
        playEffect("stickydisband.mp3");
        held->formerGroup ? removeStickyAndSubGroup(held) : removeSticky(held);
    }
    for (StickyBody* member : members_) member->updateHands();
}

} // namespace HalvoGameCommon::Sticky
