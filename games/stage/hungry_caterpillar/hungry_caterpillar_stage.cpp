/*
 * Plays one sorting problem from intro to farewell. start_game runs the intro, in which the
 * "change" event scatters the row; its end opens the stage to touches through startLarvaparts. A
 * drag runs from beginTouch to endTouch, and once no part is misplaced processFinish closes the
 * stage, countPart goes through the parts one at a time and farewell plays the ending. In between,
 * tagged timers on the stage repeat the highlight sound and bring up the hand; a drag stops both.
 */
#include "games/stage/hungry_caterpillar/hungry_caterpillar_stage.h"

#include "gamekit/right_answer.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::HungryCaterpillar
{

static constexpr float kFirstHintDelay = 1, kHintDelay = 4, kHandSpeed = 800, kHighlightPeriod = 1.6667f;
static constexpr float kBelowTheNumber = 0.3f; // the hand holds a part there
static constexpr int kFruitTrack = 1;
enum { kHighlightTag = 1, kHandTag, kDragSoundTag };

bool HungryCaterpillar_stage::init(const Problem& problem, Size size)
{
    problem_ = problem;
    setContentSize(size);
    // Mirrors the stage with all its children, so the layout below is written for one direction.
    if (problem.directionLeft) setScaleX(-1);

    bg_ = place(this, StageSpine::create("larva_sort_bg.json", "larva_sort_bg.atlas"), getMiddle(this));
    bg_->skeletonNode->setSkin("fruit" + std::to_string(problem.fruit));
    bg_->skeletonNode->setToSetupPose();
    bg_->show_anim_loop("track_light");
    zoom_ = place(this, StageSpine::create("larva_sort_zoom.json", "larva_sort_zoom.atlas"), getMiddle(this));

    // Four parts give larva_sort_larva_4 when their sizes differ and larva_sort_larva_4e when they
    // don't.
    std::string skeleton = "larva_sort_larva_" + std::to_string(problem.bodyCount) + (problem.bodySizeDiff ? "" : "e");
    larva_ = place(this, make<LarvaSpine>(skeleton, problem), getMiddle(this));
    larva_->skeletonNode->setMix("finish", "finish_loop", 0.2f);
    larva_->setVisible(false);
    for (int part = 0; problem.showNumber && part < problem.bodyCount; ++part)
        larva_->showNumber(part + 1, problem.getNumber(part));

    row_ = place(zoom_, make<LarvaRow>(problem, larva_), {});
    row_->setContentSize(size);
    zoom_->attachNodeToBone("attachpoint_parts", row_, {}, {true, true, false});
    hand_ = GuideHand::create();
    addChild(hand_);
    return true;
}

void HungryCaterpillar_stage::start_game()
{
    bg_->show_anim_2_loop("intro", "idle", {}, kFruitTrack);
    zoom_->show_anim_2_loop("intro", "idle");
    larva_->show_anim_2_loop("intro", "idle", [this] { startLarvaparts(); });
    larva_->addEvent("change", [this] { row_->scatter(drawDisorder(problem_)); });
    larva_->skeletonNode->update(0); // out of its resting pose before it is seen
    larva_->setVisible(true);
    playEffect("intro.mp3");
}

// --- Sorting

void HungryCaterpillar_stage::startLarvaparts()
{
    open_ = true;
    row_->showPlaces();
    playSoundHighlight();
    startHandguideTimer(kFirstHintDelay);

    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return beginTouch(touch->getLocation()); };
    listener->onTouchMoved = [this](Touch* touch) {
        // Both points are converted before subtracting, so the way is in the row's own units even
        // when the stage is mirrored or zoomed.
        row_->moveDrag(row_->convertToNodeSpace(touch->getLocation()) -
                       row_->convertToNodeSpace(touch->getStartLocation()));
    };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch*) { endTouch(); };
}

bool HungryCaterpillar_stage::beginTouch(Vec2 worldPoint)
{
    if (!open_ || row_->isDragging()) return false;
    hideHandguide();
    LarvaPart* part = row_->findPart(worldPoint);
    bool moves = part && !(problem_.headFix && part->getIndex() == 0);
    if (part && problem_.showNumber) part->playvoiceNumber(/*click=*/!moves);
    if (!moves) {
        startHandguideTimer(kHintDelay);
        return false;
    }
    // Must follow hideHandguide, which may have just restarted the highlight timer.
    stopActionByTag(kHandTag);
    stopActionByTag(kHighlightTag);
    row_->beginDrag(part);
    playEffect("body_touch.mp3");
    // A drag shorter than one second doesn't start the loop, as endTouch stops this timer.
    restartTimer(this, kDragSoundTag, 1, [this] { dragSound_ = startEffect("body_drag.mp3", true); });
    return true;
}

void HungryCaterpillar_stage::endTouch()
{
    row_->endDrag();
    stopActionByTag(kDragSoundTag);
    stopEffect(dragSound_);
    playEffect("body_land.mp3");
    // show_stage_ending may have closed the stage while a part was held; no new timers may start
    // then.
    if (!open_) return;
    if (row_->getMisplaced().empty()) return processFinish();
    playSoundHighlight();
    startHandguideTimer(kHintDelay);
}

// --- The end

void HungryCaterpillar_stage::processFinish()
{
    open_ = false;
    keepRightAnswer();
    row_->getParts()[0]->showAnimHappy(false);
    playEffect("correct.mp3");
    runAfter(this, 1, [this] {
        // Unless the stage is mirrored the count starts at the tail, so the head looks back until
        // its own turn, the last.
        if (!problem_.directionLeft) row_->getParts()[0]->showAnimHappy(true);
        countPart(0);
    });
}

void HungryCaterpillar_stage::countPart(size_t counted)
{
    const auto& parts = row_->getParts();
    if (counted == parts.size()) {
        // In a mirrored stage the head was counted first and has looked back since.
        if (problem_.directionLeft) parts[0]->showAnimHappy(false);
        return runAfter(this, 0.5f, [this] { farewell(); });
    }
    // With 4 parts the order is 3, 2, 1, 0, or 0, 1, 2, 3 when mirrored; index 0 is the head.
    LarvaPart* part = parts[problem_.directionLeft ? counted : parts.size() - 1 - counted];
    playEffect("body_up" + std::to_string(counted + 1) + ".mp3");
    // Each part hands over to the next when its voice is done or, without numbers, 0.5 seconds
    // after its loop begins.
    auto next = [this, part, counted] {
        part->showAnimNumEnd(problem_.directionLeft);
        countPart(counted + 1);
    };
    if (problem_.showNumber) {
        part->showAnimNumStartLoop();
        part->playvoiceNumber(false, next);
    } else {
        part->showAnimNumStartLoop([this, next] { runAfter(this, 0.5f, next); });
    }
}

void HungryCaterpillar_stage::farewell()
{
    row_->setVisible(false);
    bg_->show_anim_2_loop("finish", "finish_loop", {}, kFruitTrack);
    zoom_->show_anim_2_loop("finish", "finish_loop");
    larva_->show_anim_2_loop("finish", "finish_loop");
    // From here events in the ending animation, not timers, call onSolve and onNext.
    larva_->addEvent("fx_suc", onSolve);
    larva_->addEvent("slide", onNext);
    larva_->skeletonNode->update(0);
    playEffect("body_heart.mp3");
}

void HungryCaterpillar_stage::show_stage_ending(std::function<void()> then)
{
    open_ = false;
    stopAllActions();
    hand_->hide();
    then();
}

void HungryCaterpillar_stage::onExit()
{
    // The drag sound loops, and would otherwise go on after a stage that is left in mid-drag.
    stopEffect(dragSound_);
    ProblemStage::onExit();
}

// --- While the child waits

void HungryCaterpillar_stage::playSoundHighlight()
{
    playEffect("highlight.mp3");
    // The second sound comes after 1 second, later ones every 1.6667 seconds.
    restartTimer(this, kHighlightTag, 1, [this] { repeatHighlight(); });
}

void HungryCaterpillar_stage::repeatHighlight()
{
    playEffect("highlight.mp3");
    restartTimer(this, kHighlightTag, kHighlightPeriod, [this] { repeatHighlight(); });
}

void HungryCaterpillar_stage::startHandguideTimer(float seconds)
{
    if (problem_.showGuideHand) restartTimer(this, kHandTag, seconds, [this] { showHandguide(); });
}

void HungryCaterpillar_stage::showHandguide()
{
    auto misplaced = row_->getMisplaced();
    if (misplaced.empty()) return;
    // Keeps hinting at the same part until that one is in its place.
    if (!hintedPart_ || row_->isInPlace(hintedPart_)) hintedPart_ = pick(misplaced);
    // A part 200 wide is held 60 below its position. The hand keeps that height, and at 800 units
    // a second a way of 400 takes 0.5 seconds.
    Vec2 from = hintedPart_->getPosition() - Vec2(0, kBelowTheNumber * hintedPart_->getWidth());
    Vec2 to(row_->getParts()[size_t(hintedPart_->getIndex())]->slotPosition.x, from.y);

    hintedPart_->showAnim("hint");
    stopActionByTag(kHighlightTag);
    playEffect("hand_popup.mp3");
    hand_->holdAt(from);
    hand_->showDrag(from, to, {0.5f, 0.5f, from.distance(to) / kHandSpeed, 0.5f, 1}, [this] {
        startHandguideTimer(kHintDelay);
        hideHandguide();
    });
    runAfter(hand_, 1, [] { playEffect("hand_move.mp3"); });
}

void HungryCaterpillar_stage::hideHandguide()
{
    // Touches come here whether or not a hint is up; without one there must be no sound and no
    // restart of the highlight.
    if (!hand_->isVisible()) return;
    hand_->hide();
    row_->showPlaces();
    playEffect("hand_delete.mp3");
    restartTimer(this, kHighlightTag, 1, [this] { repeatHighlight(); });
}

} // namespace HalvoGameCommon::HungryCaterpillar
