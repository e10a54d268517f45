/*
 * Keeps the parts in one vector by slot and derives from it where each stands, which are misplaced
 * and which lies in front. Slots from fixed_ on are packed leftward from rightEdge_. A drag runs
 * through beginDrag, moveDrag as often as needed and endDrag: the first and the last sort the
 * parts by where they stand, and in between only the hop targets change, not the order.
 */
#include "games/stage/hungry_caterpillar/larva_row.h"

namespace HalvoGameCommon::HungryCaterpillar
{

static constexpr int kHeadZ = 10, kMisplacedZ = 10, kDraggedZ = 50;
static constexpr float kResistance = 0.75f, kDropTime = 0.05f;

bool LarvaRow::init(const Problem& problem, const LarvaSpine* whole)
{
    fixed_ = problem.headFix;
    for (int i = 0; i < problem.bodyCount; ++i) {
        auto* part = parts_.emplace_back(place(this, make<LarvaPart>(problem, i), whole->getPartPosition(i)));
        part->slotPosition = part->getPosition();
    }
    // The edges are read from bounding boxes, so the parts need their sizes first.
    sizeParts();
    rightEdge_ = parts_[fixed_]->getBoundingBox().maxX();
    leftEdge_ = parts_.back()->getBoundingBox().minX();
    return true;
}

// From the gaps between them.
void LarvaRow::sizeParts()
{
    // Treats a gap as half of one width plus half of the next. Inner parts take the mean of their
    // two gaps, the end parts what remains: positions 300, 200 and 80 have gaps of 100 and 120 and
    // give widths of 90, 110 and 130. It needs at least two parts; with just two, both are as wide
    // as the gap.
    auto gapAfter = [this](size_t i) { return parts_[i]->getPositionX() - parts_[i + 1]->getPositionX(); };
    size_t last = parts_.size() - 1;
    if (last == 1) parts_[1]->changeSize(gapAfter(0));
    for (size_t i = 1; i < last; ++i) parts_[i]->changeSize((gapAfter(i - 1) + gapAfter(i)) / 2);
    parts_[0]->changeSize(2 * gapAfter(0) - parts_[1]->getWidth());
    parts_[last]->changeSize(2 * gapAfter(last - 1) - parts_[last - 1]->getWidth());
}

std::vector<LarvaPart*> LarvaRow::getMisplaced() const
{
    auto misplaced = parts_;
    std::erase_if(misplaced, [this](LarvaPart* part) { return isInPlace(part); });
    return misplaced;
}

LarvaPart* LarvaRow::findPart(Vec2 worldPoint) const
{
    for (LarvaPart* part : parts_)
        if (part->getBoundingBox().contains(convertToNodeSpace(worldPoint))) return part;
    return nullptr;
}

void LarvaRow::calcLarvapartsPosition()
{
    float edge = rightEdge_;
    // With the edge at 400, widths of 100 and 80 give middles at 350 and 260. Only x changes; a
    // part keeps its own y.
    for (size_t slot = fixed_; slot < parts_.size(); ++slot) {
        parts_[slot]->slotPosition.x = edge - parts_[slot]->getWidth() / 2;
        edge -= parts_[slot]->getWidth();
    }
}

void LarvaRow::scatter(const std::vector<int>& order)
{
    auto jumpers = parts_;
    // Each entry is the slot a part had before, hence the copy: parts_ is overwritten on the way.
    // The order must name each part once, or one would be lost.
    for (size_t slot = 0; slot < order.size(); ++slot) parts_[slot] = jumpers[size_t(order[slot])];
    calcLarvapartsPosition();
    stackParts();

    // The nearest lands first: 0.4 seconds and a height of 400, then 0.47 and 700, and so on. The
    // slot positions must be new by now.
    std::ranges::sort(jumpers, {}, [](LarvaPart* part) { return part->getPosition().distance(part->slotPosition); });
    float seconds = 0.4f, height = 400;
    for (LarvaPart* part : jumpers) {
        part->setVisible(true);
        part->showAnim("off_loop");
        part->runAction(act::sequence({act::jumpTo(seconds, part->slotPosition, height, 1),
                                       act::jumpBy(seconds / 3, {}, height / 15, 1),
                                       act::jumpBy(seconds / 5, {}, height / 20, 1)}));
        seconds += 0.07f;
        height += 300;
    }
}

// Lower numbers lie in front, and misplaced parts in front of those in place: the head in its slot
// gets 10, a misplaced part 3 gets 17.
void LarvaRow::stackParts()
{
    for (LarvaPart* part : parts_)
        part->setLocalZOrder(kHeadZ - part->getIndex() + (isInPlace(part) ? 0 : kMisplacedZ));
}

void LarvaRow::showPlaces()
{
    stackParts();
    for (LarvaPart* part : parts_) part->showAnim(isInPlace(part) ? "off_loop" : "idle");
}

// --- Dragging

void LarvaRow::beginDrag(LarvaPart* part)
{
    dragged_ = part;
    dragStart_ = part->getPosition();
    // A jump still running would go on moving the part against the finger.
    part->stopAllActions();
    part->setLocalZOrder(kDraggedZ);
    part->showStartDragging();
    for (LarvaPart* each : parts_) each->showAnim("off_loop");
    calcLarvapartsShift();
}

// Takes the order in which they stand now. Each of the others may hop by the width of the dragged one.
void LarvaRow::calcLarvapartsShift()
{
    std::ranges::stable_sort(parts_.begin() + long(fixed_), parts_.end(), std::greater(), &Node::getPositionX);
    calcLarvapartsPosition();
    draggedSlot_ = size_t(std::ranges::find(parts_, dragged_) - parts_.begin());
    shiftThresholds_.clear();
    float room = dragged_->getWidth();
    for (size_t slot = 0; slot < parts_.size(); ++slot) {
        LarvaPart* part = parts_[slot];
        // Ratio 1 means for every other part that it stands right of the dragged one, 0 that it
        // stands left. The threshold lines up the dragged part with the slot's outer edge: a part
        // 60 wide at 200 ends at 230, so a dragged one of 100 would stand at 180.
        float x = part->slotPosition.x, overhang = (part->getWidth() - room) / 2;
        if (slot < draggedSlot_)
            part->prepareHop(x - room, x, 1);
        else
            part->prepareHop(x, part == dragged_ ? x : x + room, 0);
        shiftThresholds_.push_back(slot < draggedSlot_ ? x + overhang : x - overhang);
    }
}

// It follows along the row, and resists being pulled out of it.
void LarvaRow::moveDrag(Vec2 way)
{
    Vec2 wanted = dragStart_ + way;
    float half = dragged_->getWidth() / 2;
    Vec2 inRow(std::clamp(wanted.x, leftEdge_ + half, rightEdge_ - half), dragged_->slotPosition.y);
    Vec2 pull = wanted - inRow;
    // The further out, the weaker it follows: 16 away becomes 8, 256 becomes 64. Downwards it is
    // half of that.
    pull = pull.normalized() * std::pow(pull.length(), kResistance);
    if (pull.y < 0) pull.y /= 2;
    dragged_->setPosition(inRow + pull);
    checkCurrentLarva();
}

void LarvaRow::checkCurrentLarva()
{
    for (size_t slot = fixed_; slot < parts_.size(); ++slot) {
        if (slot == draggedSlot_) continue;
        // Each other part answers to the stretch between two neighbouring thresholds. With 300,
        // 200 and 100 and slot 1 dragged, the part in slot 0 has target 1 while the dragged one is
        // at 200, 0.25 at 275 and 0 at 300.
        size_t right = slot < draggedSlot_ ? slot : slot - 1;
        float from = shiftThresholds_[right + 1], to = shiftThresholds_[right];
        parts_[slot]->setRatioTarget(1 - std::clamp((dragged_->getPositionX() - from) / (to - from), 0.f, 1.f));
    }
}

void LarvaRow::endDrag()
{
    // The drop place decides the slot, as this sorts once more. It reads dragged_, which is
    // therefore cleared last.
    calcLarvapartsShift();
    showPlaces();
    dragged_->showEndDragging(kDropTime);
    dragged_->runAction(act::moveTo(kDropTime, dragged_->slotPosition));
    dragged_ = nullptr;
}

} // namespace HalvoGameCommon::HungryCaterpillar
