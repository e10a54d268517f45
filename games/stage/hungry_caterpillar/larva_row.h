#pragma once

#include "games/stage/hungry_caterpillar/larva_part.h"

namespace HalvoGameCommon::HungryCaterpillar
{

// The parts side by side, from the head end at the right. While one is dragged the others make room for it.
class LarvaRow : public Node
{
public:
    bool init(const Problem& problem, const LarvaSpine* whole);

    const std::vector<LarvaPart*>& getParts() const { return parts_; } // by slot
    bool isInPlace(const LarvaPart* part) const { return parts_[size_t(part->getIndex())] == part; }
    std::vector<LarvaPart*> getMisplaced() const;
    LarvaPart* findPart(Vec2 worldPoint) const; // or null

    void scatter(const std::vector<int>& order); // they jump into these slots
    void showPlaces();                           // the misplaced ones fidget, in front of the others

    bool isDragging() const { return dragged_; }
    void beginDrag(LarvaPart* part);
    void moveDrag(Vec2 way); // since it began
    void endDrag();

private:
    void sizeParts();
    void calcLarvapartsPosition();
    void calcLarvapartsShift();
    void checkCurrentLarva();
    void stackParts();

    size_t fixed_ = 0; // slots at the head end
    std::vector<LarvaPart*> parts_;
    float leftEdge_ = 0, rightEdge_ = 0;
    LarvaPart* dragged_ = nullptr;
    size_t draggedSlot_ = 0;
    Vec2 dragStart_;
    std::vector<float> shiftThresholds_; // where the dragged part would stand in each slot
};

} // namespace HalvoGameCommon::HungryCaterpillar
