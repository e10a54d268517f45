/*
 * Runs the part of a stage in which shapes are dragged from a tray into slots and then cut out. A
 * touch goes through pickUp, the move handler and drop; flyTo then brings the shape to a slot or
 * home. draggedItem_ stays set until the shape has landed, which keeps out other touches and
 * button clicks. processCutting gives the shapes their callbacks and tells the derived class of
 * each cut and of the end. The hints for dragging and for cutting share one tag, so stopHints ends
 * either.
 */
#include "games/stage/origami/origami_stage.h"

#include <algorithm>

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Origami
{

static constexpr Size kTraySize{600, 1410}; // up to the level's badge
static constexpr float kTraySlide = 342, kSnapDistance = 150, kFlightTime = 0.15f, kIdleSeconds = 5, kHintReach = 400;
enum { kHintTag = 3763276, kScissorsTag };

// --- Building

void Origami_stage::initStage(const Problem& problem, Size size, const Polygon& paper, Color hatch)
{
    problem_ = problem;
    setContentSize(size);
    for (const Place& spot : problem.places)
        slots_.push_back(place(this, make<Origami_slot>(spot, paper, hatch), kPaperMiddle, anchor::middle, kSlotZ));
    createTray();
    guideHand_ = GuideHand::create();
    addChild(guideHand_, kHandZ);

    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return pickUp(touch); };
    listener->onTouchMoved = [this](Touch* touch) {
        Vec2 way = convertToNodeSpace(touch->getLocation()) - convertToNodeSpace(touch->getPreviousLocation());
        draggedItem_->setPosition(draggedItem_->getPosition() + way);
    };
    // A cancelled touch counts as a drop, or the shape would stay in the hand and block the next
    // touch.
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch*) { drop(); };
}

void Origami_stage::createTray()
{
    tray_ = addGroup(this, kTraySize, {getContentSize().width, 0}, anchor::bottomRight, kTrayZ);
    tray_->setOpacity(0);
    // The height that the shapes leave free is shared out as equal gaps, also above and below.
    // Three shapes of 300 leave 510 of 1410, so the four gaps are 127.5 and the shapes begin at
    // 127.5, 555 and 982.5.
    float room = kTraySize.height;
    for (const Piece& piece : problem_.tray) {
        items_.push_back(place(tray_, make<Origami_item>(piece), {}));
        room -= items_.back()->hitArea->getContentSize().height;
    }
    float gap = room / float(items_.size() + 1), y = gap;
    for (Origami_item* item : items_) {
        float height = item->hitArea->getContentSize().height;
        // Taking off the hit area's offset puts that area, not the shape's origin, in the middle
        // of its row.
        item->homePosition = Vec2(kTraySize.width / 2, y + height / 2) - item->hitArea->getPosition();
        item->setPosition(item->homePosition);
        y += height + gap;
    }
}

StageButton* Origami_stage::addButton(const std::string& name, Vec2 corner, std::function<void()> clicked)
{
    std::string stem = "btn_" + name;
    auto* button = StageButton::create({stem + "_enabled.png", stem + "_pressed.png", stem + "_disabled.png"});
    button->setName(name + "Button");
    button->setButtonEnabled(false);
    button->onClick = [this, clicked = std::move(clicked)] {
        // Clicks are ignored while a shape is held or flying: after an undo it would still land
        // and fill its slot.
        if (!draggedItem_) clicked();
    };
    return place(this, button, corner, anchor::bottomLeft);
}

void Origami_stage::onExit()
{
    // Leaving in the middle of a cut skips stopCutting, so the sound is ended here as well.
    stopEffect(scissorsSoundId_);
    ProblemStage::onExit();
}

void Origami_stage::finish()
{
    onSolve();
    onNext();
}

// --- Placing

void Origami_stage::showItem()
{
    // The move is relative, so a second call would push the tray another 342 to the left.
    tray_->runAction(ease::out(act::moveBy(0.3f, {-kTraySlide, 0}), 2));
    tray_->runAction(act::fadeIn(0.3f));
    startPlacing();
    playEffect("sfx_origami_cutshape_appear.mp3");
}

void Origami_stage::startPlacing()
{
    isPlacing_ = true;
    startHintTimer();
}

void Origami_stage::stopPlacing()
{
    isPlacing_ = false;
    stopHints();
}

bool Origami_stage::areSlotsFilled() const
{
    return std::ranges::all_of(slots_, [](Origami_slot* slot) { return slot->placedItem != nullptr; });
}

bool Origami_stage::pickUp(Touch* touch)
{
    auto touched = std::ranges::find_if(items_, [touch](Origami_item* item) {
        return !item->inSlot && Stagecraft::covers(item->hitArea, touch->getLocation());
    });
    if (!isPlacing() || touched == items_.end()) return false;
    draggedItem_ = *touched;
    draggedItem_->startDragging();
    for (Origami_slot* slot : slots_) slot->showHatch(takes(slot, draggedItem_));
    stopHints();
    playEffect("sfx_origami_cutshape_select.mp3");
    return true;
}

Origami_slot* Origami_stage::findSlotUnder(const Origami_item* item) const
{
    auto getDistance = [=, this](Origami_slot* slot) {
        // Shapes are children of the tray, so the slot's target is converted to the tray's
        // coordinates before measuring.
        return convertPoint(this, slot->getTarget(), tray_).distance(item->getPosition());
    };
    auto taking = slots_;
    // Of free slots at 90 and 120 the nearer one is taken. One at exactly 150 still counts, and
    // beyond that the shape goes home.
    std::erase_if(taking, [&](Origami_slot* slot) { return !takes(slot, item) || getDistance(slot) > kSnapDistance; });
    return taking.empty() ? nullptr : std::ranges::min(taking, {}, getDistance);
}

void Origami_stage::drop()
{
    if (Origami_slot* slot = findSlotUnder(draggedItem_)) {
        playEffect("sfx_origami_cutshape_select.mp3");
        return flyTo(convertPoint(this, slot->getTarget(), tray_), [this, slot](Origami_item* item) {
            item->inSlot = true;
            slot->placedItem = item;
            // This comes before onPlaced, which may stop placing or start the cutting hints under
            // the same tag.
            if (!areSlotsFilled()) startHintTimer();
            onPlaced(slot);
        });
    }
    draggedItem_->cancelDragging();
    flyTo(draggedItem_->homePosition, [](Origami_item* item) { item->show(Origami_item::Look::frame); });
    startHintTimer();
    playEffect("sfx_origami_cutshape_wrong.mp3");
}

void Origami_stage::flyTo(Vec2 place, std::function<void(Origami_item*)> arrived)
{
    auto land = [this, arrived = std::move(arrived)] {
        for (Origami_slot* slot : slots_) slot->showHatch(false);
        // draggedItem_ is emptied before arrived runs, so the callback already finds the hand
        // free.
        arrived(std::exchange(draggedItem_, nullptr));
    };
    draggedItem_->runAction(act::sequence({ease::backOut(act::moveTo(kFlightTime, place)), act::call(land)}));
}

void Origami_stage::sendItemsHome()
{
    stopCutting();
    playEffect("sfx_origami_reset.mp3");
    for (Origami_slot* slot : slots_) {
        // The slot is free at once, but the shape keeps inSlot until it is home, so that neither a
        // touch nor a hint picks it in flight.
        Origami_item* item = std::exchange(slot->placedItem, nullptr);
        if (!item) continue;
        item->undoSpineCutting();
        item->cancelDragging();
        auto settle = [item] {
            item->show(Origami_item::Look::frame);
            item->inSlot = false;
        };
        item->runAction(act::sequence({ease::out(act::moveTo(kFlightTime, item->homePosition), 2), act::call(settle)}));
    }
    // Filling the last slot may have stopped placing, so it is opened again.
    startPlacing();
}

// --- Cutting

void Origami_stage::processCutting(std::vector<Origami_item*> items)
{
    itemsToCut_ = std::move(items);
    auto started = [this] {
        onCutStarted();
        // This also removes a restart that is still waiting, so two cuts begun within 0.2 seconds
        // start the sound once.
        stopCutting();
        restartTimer(this, kScissorsTag, 0.2f, [this] { playScissors(); });
    };
    for (Origami_item* item : itemsToCut_)
        item->waitSpineCutting(started, [this, item] {
            onCutFinished(item);
            // While other shapes are uncut the hint's wait starts over; after the last one,
            // onAllCut follows half a second later.
            if (!std::ranges::all_of(itemsToCut_, &Origami_item::cutFinished)) return startCuttinghintTimer();
            stopCutting();
            runAfter(this, 0.5f, [this] { onAllCut(); });
        });
    startCuttinghintTimer();
    playScissors();
}

void Origami_stage::playScissors()
{
    // Only the latest id is kept, so a running sound must be stopped before the next one starts,
    // or nothing could stop it later.
    scissorsSoundId_ = startEffect("sfx_origami_scissors_0" + std::to_string(randomInt(1, 4)) + ".mp3", true);
}

void Origami_stage::stopCutting()
{
    stopHints();
    stopActionByTag(kScissorsTag);
    stopEffect(scissorsSoundId_);
}

// --- Hints

template <class Test>
static Origami_item* pickOne(std::vector<Origami_item*> items, Test isWanted)
{
    std::erase_if(items, std::not_fn(isWanted));
    return items.empty() ? nullptr : pick(items);
}

// Where there is something to guess, the hand only shows that shapes are dragged.
void Origami_stage::startHintTimer()
{
    // Gives the first slot that would take the shape, or null, and so also serves as the test for
    // pickOne.
    auto findPlace = [this](Origami_item* item) {
        auto found = std::ranges::find_if(slots_, [=, this](Origami_slot* slot) { return takes(slot, item); });
        return found == slots_.end() || item->inSlot ? nullptr : *found;
    };
    repeatEvery(this, kHintTag, kIdleSeconds, [=, this] {
        Origami_item* item = pickOne(items_, findPlace);
        if (!item) return;
        Vec2 from = convertPoint(item, item->hitArea->getPosition(), this);
        if (problem_.isGuess) return guideHand_->dragOnce(from, from - Vec2(kHintReach, 0));
        // The hand keeps its offset from the shape's origin. With the origin at (1500, 400), the
        // hand at (1500, 380) and the target at (1000, 800), it ends at (1000, 780), where the
        // origin would meet the target.
        guideHand_->dragAlong({from, from + findPlace(item)->getTarget() - convertPoint(item, {}, this)});
    });
}

void Origami_stage::startCuttinghintTimer()
{
    repeatEvery(this, kHintTag, kIdleSeconds, [this] {
        if (Origami_item* item = pickOne(itemsToCut_, &Origami_item::waitsForCut))
            guideHand_->tapAt(convertPoint(item, item->getScissors()->getPosition(), this));
    });
}

void Origami_stage::stopHints()
{
    stopActionByTag(kHintTag);
    guideHand_->hide();
}

} // namespace HalvoGameCommon::Origami
