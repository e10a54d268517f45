/*
 * Runs the tracing of a glyph: it loads the strokes, builds the nodes and moves a cursor along
 * them by finger or by itself. traceIndex is the shared state, and updatePassedIndex hands it to
 * the scroll view, the glyph nodes and the cursor. A touch first passes handleActiveTouchEvent,
 * which moves the index, and then handlePassiveTouchEvent, which finds completed strokes and tells
 * the owner. update puts the cursor on the current glyph and runs the guide sound or the automatic
 * tracing. onEnter builds the nodes, so a later change of glyph file or style needs
 * refreshChildNodes.
 */
#include "gamekit/tracing/trace_field.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/tracing/touch_event_repeater.h"
#include "gamekit/tracing/trace_field_depot.h"
#include "gamekit/tracing/trace_locator.h"
#include "gamekit/tracing/trace_model_factory.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

static HalvoGameSoundManager* sounds()
{
    return HalvoGameSoundManager::getInstance();
}

// --- Set-up

TraceField* TraceField::createWithCustomCursor(const std::string& file)
{
    TraceField* field = create();
    field->customCursorFile = file;
    return field;
}

bool TraceField::init()
{
    setCascadeOpacity(true);
    sounds()->preloadEffect(TraceFieldDepot::soundForTrace());
    return true;
}

TraceField::~TraceField()
{
    clearTraceSound();
    stopGuide();
}

void TraceField::onEnter()
{
    constexpr int kStepsOfAMove = 5;
    Node::onEnter();
    refreshChildNodes();
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return handleTouchBegan(touch); };
    listener->onTouchMoved = [this](Touch* touch) {
        if (touch->getId() != finger_) return;
        Ref<Node> keep = this;
        // Each step checks the state again, so when a stroke ends at step 2, steps 3 to 5 do
        // nothing.
        TouchEventRepeater([this](Touch* step) { handleTouchMoved(step); }, kStepsOfAMove)(touch);
    };
    listener->onTouchEnded = [this](Touch* touch) {
        if (touch->getId() == finger_) handleTouchEnded();
    };
    listener->onTouchCancelled = [this](Touch* touch) {
        if (touch->getId() == finger_) handleTouchCancelled();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    scheduleUpdate();
}

void TraceField::onExit()
{
    unscheduleUpdate();
    Director::getInstance()->getEventDispatcher()->removeListeners(this);
    // Left true, it would make handleTouchBegan refuse each touch after the field enters again.
    touching_ = false;
    clearTraceSound();
    stopGuide();
    Node::onExit();
}

void TraceField::refreshChildNodes()
{
    reportedGlyphIndex_ = 0;
    for (Node* old : std::initializer_list<Node*>{debugLayer_, cursor, scrollView})
        if (old) old->removeFromParent();
    effects.clear();

    int z = 0;
    debugLayer_ = debugLayout ? ColorLayer::create(Color::yellow, getContentSize()) : nullptr;
    if (debugLayer_) addChild(debugLayer_, z++);
    // loadString comes first because the nodes are given traceString, and updatePassedIndex last
    // because it writes to the nodes and the cursor. Without the debug layer the scroll view has z
    // 0 and the cursor 2; with it, 1 and 3.
    loadString();
    addGlyphs(z);
    makeCursor(z + 2);
    updatePassedIndex(TraceIndex().sanitize(traceString));
}

void TraceField::loadString()
{
    constexpr Size kDebugArea{1218, 980};
    Size area = debugLayout ? kDebugArea : getContentSize();
    float margin = debugLayout ? style.lineWidth / 2 : style.lineWidth;
    // Leaves room for thick lines: a line width of 80 in a field of 1000 x 800 gives 840 x 640
    // from (80, 80).
    AARect target(margin, margin, area.width - 2 * margin, area.height - 2 * margin);

    TraceString string;
    string.glyphSpacing = glyphSpacing;
    string.appendGlyph(TraceModelFactory::glyphWithKnotFile(knotFilePath));
    string.refreshBoundingBox();
    traceString = style.fitByHeight ? TraceModelFactory::resizeStringVertically(string, target, true)
                                    : TraceModelFactory::resizeString(string, target, true);
}

void TraceField::addGlyphs(int z)
{
    scrollView = make<TraceScrollView>();
    scrollView->setContentSize(getContentSize());
    scrollView->string = traceString;
    scrollView->style = style;
    scrollView->setClippingEnabled(false);
    scrollView->setCascadeOpacity(true);
    place(this, scrollView.get(), getMiddle(this), anchor::middle, z);

    glyphNodes.clear();
    for (size_t i = 0; i < traceString.size(); ++i) {
        auto* node = make<TraceGlyphNode>();
        node->setContentSize(traceString.at(i).tightBoundingBox().size);
        node->string = traceString;
        node->ownGlyphIndex = {i, 0, 0};
        node->style = style;
        node->setCascadeOpacity(true);
        glyphNodes.push_back(place(scrollView, node, traceString.offsetForGlyphAt(i), anchor::bottomLeft, z + 1));
    }
}

// The next frame puts it on its glyph.
void TraceField::makeCursor(int z)
{
    cursor = customCursorFile.empty() ? nullptr : TraceCursor::createWithFilename(customCursorFile);
    // Later code uses cursor without a check, so each failed attempt is followed by another.
    if (!cursor) cursor = TraceCursor::create();
    if (!cursor) cursor = make<TraceCursor>(); // no picture at all
    cursor->setLocalZOrder(z);
    cursor->setEnabled(cursorEnabled);
    cursor->normalScale = cursorNormalScale;
    cursor->pickedScale = cursorPickedScale;
    if (!cursorOverlayImage.empty()) place(cursor, Sprite::create(cursorOverlayImage), getMiddle(cursor));
    if (!cursorEffectImage.empty())
        place(cursor, Sprite::create(cursorEffectImage), getMiddle(cursor))->setName("Effect");
}

// --- Each frame

void TraceField::update(float seconds)
{
    updateCursorPoint();
    if (guideEnabled && !touching_)
        runGuide(seconds);
    else if (auto_)
        advanceTracing(seconds);
}

void TraceField::updateCursorPoint()
{
    if (scrollView->scrollFinished && cursor->getScale() == 0) cursor->popIn();
    if (!pickedCursorImage.empty()) {
        std::string resting = customCursorFile.empty() ? TraceFieldDepot::cursorFilename() : customCursorFile;
        cursor->setTexture(cursor->picked ? pickedCursorImage : resting);
        cursor->setColor(cursor->picked ? pickedCursorColor : Color::white);
    }

    TraceGlyphNode* glyph = glyphNodes[traceIndex.glyphIndex];
    if (cursor->getParent() == glyph) return effects.follow();
    // Must run before the cursor leaves its old parent, through which the effects convert their
    // points.
    effects.finishGlyph(previousGlyphIndex_);
    cursor->removeFromParent();
    glyph->addChild(cursor);
    if (traceIndex.isEnd()) return cursor->setEnabled(false);
    scrollView->scrollFinished = false; // it pops in when the glyph has arrived
    cursor->setScale(0);
    // Without the lock the cursor's own update would set its normal scale, and the scale of 0 that
    // the call of popIn waits for would be gone.
    cursor->scaleLocked = true;
}

// At the end the cursor stays where it is.
void TraceField::updatePassedIndex(const TraceIndex& index)
{
    traceIndex = scrollView->traceIndex = index;
    for (TraceGlyphNode* node : glyphNodes) node->traceIndex = index;
    if (index.isEnd()) return;
    cursor->position = index.pointFor(traceString).position;
    cursor->velocity = index.pointFor(traceString).tangent;
}

std::vector<Vec2> TraceField::getWayAhead() const
{
    std::vector<Vec2> way;
    TraceIndex end = traceIndex.indexForStrokeEnd(traceString);
    // Takes the points from the current one up to, but not including, the index for the stroke's
    // end; there are none when traceIndex is already there.
    for (TraceIndex at = traceIndex; at != end; at.increment(traceString, 1))
        way.push_back(glyphNodes[at.glyphIndex]->convertToWorldSpace(at.pointFor(traceString).position));
    return way;
}

// --- The finger

bool TraceField::handleTouchBegan(Touch* touch)
{
    // A touch inside the field but away from the cursor is claimed as well; touching_ stays false
    // then, so another finger can still take over.
    if (!touchEnabled || touching_ || !handleActiveTouchEvent(touch)) return false;
    finger_ = touch->getId(); // a hand that rests on the field gives way to the one that takes the cursor
    Ref<Node> keep = this;    // the owner's callbacks may remove the field
    stopGuide();
    tell(touchBeganCallback);
    handlePassiveTouchEvent();
    return true;
}

void TraceField::handleTouchMoved(Touch* touch)
{
    // A finger that gets pickRadius or farther from the cursor clears touching_, and its later
    // moves are ignored until it is put down again.
    if (!touchEnabled || !touching_ || !handleActiveTouchEvent(touch)) return;
    tell(touchMovedCallback);
    if (touching_) handlePassiveTouchEvent();
}

void TraceField::handleTouchEnded()
{
    constexpr float kAsGoodAsDone = 100; // the cursor covers what is left
    Ref<Node> keep = this;
    // touching_ is cleared even when touches are disabled, or it would block the next one once
    // they are enabled.
    bool wasTracing = std::exchange(touching_, false) && !traceIndex.isEnd();
    if (!touchEnabled) return;
    if (wasTracing && TraceLocator::isItGoodDayToAdvanceStroke(traceIndex, traceString, kAsGoodAsDone)) {
        // In a stroke of 40 points this sets point 39, and handlePassiveTouchEvent then judges the
        // stroke from there.
        updatePassedIndex({traceIndex.glyphIndex, traceIndex.strokeIndex, traceIndex.Points(traceString).size() - 1});
        handlePassiveTouchEvent();
    }
    clearTraceSound();
    stopGuide();
    tell(touchEndedCallback);
}

void TraceField::handleTouchCancelled()
{
    touching_ = false;
    // A cancelled touch gets neither the jump to the stroke's last point nor touchEndedCallback.
    if (touchEnabled) handlePassiveTouchEvent();
}

// Leads the cursor to the finger. False: this touch is not the field's.
bool TraceField::handleActiveTouchEvent(Touch* touch)
{
    if (!cursorEnabled || traceIndex.isEnd()) return false;
    if (!getBoundingBox().contains(getParent()->convertToNodeSpace(touch->getLocation()))) return false;
    // The cursor's position is in the glyph's coordinates, so the finger is brought there too
    // before the two are compared.
    Vec2 finger = glyphNodes[traceIndex.glyphIndex]->convertToNodeSpace(touch->getLocation());
    touching_ = finger.distance(cursor->position) < pickRadius;
    if (touching_) cursor->picked = true;
    if (!cursor->picked) return true;

    TraceIndex best = TraceLocator::bestIndexByFinger(traceIndex, traceString, finger);
    if (best != traceIndex) playTraceSound();
    if (!best.isEnd())
        updatePassedIndex(best);
    else if (TraceLocator::isBadFinger(traceIndex, traceString, finger))
        cursor->picked = false;
    return true;
}

// After every step: is the stroke through, the glyph, the whole?
void TraceField::handlePassiveTouchEvent()
{
    // Once at the end no progress is told again, so traceFinishedCallback comes only on the step
    // that gets there.
    if (traceIndex.isEnd()) return;
    Ref<Node> keep = this;
    auto isNewGlyph = [this] { return traceIndex.glyphIndex != 0 && traceIndex.glyphIndex != reportedGlyphIndex_; };
    cursor->picked = false;
    stopGuide();
    if (TraceLocator::isItGoodDayToAdvanceStroke(traceIndex, traceString)) {
        updatePassedIndex(traceIndex.indexForStrokeEnd(traceString));
        if (!traceIndex.isEnd()) touching_ = false; // the next stroke wants the finger put down anew
        // A stroke that ends within a glyph tells only strokeCompletedCallback and returns.
        // Otherwise progress is told first, then a change of glyph, then the end.
        if (!traceIndex.isEnd() && !isNewGlyph()) {
            glyphNodes[traceIndex.glyphIndex]->clearActiveStrokeBatchNode();
            return tell(strokeCompletedCallback);
        }
    }
    tell(traceProgressCallback);
    if (glyphChangedCallback && isNewGlyph()) {
        // effects.finishGlyph needs the glyph left behind, so the last reported index is kept
        // before it is replaced.
        previousGlyphIndex_ = std::exchange(reportedGlyphIndex_, traceIndex.glyphIndex);
        tell(glyphChangedCallback);
    }
    if (traceIndex.isEnd()) tell(traceFinishedCallback);
}

void TraceField::tell(const Callback& callback)
{
    Ref<Node> keep = this;
    if (callback) callback(this);
}

// --- Without a finger

void TraceField::completeTracing(float speed, float pause)
{
    touchEnabled = false;
    auto_ = AutoTracing{speed, pause, traceIndex.strokeIndex};
}

void TraceField::advanceTracing(float seconds)
{
    constexpr int kMostSteps = 100;
    if (traceIndex.isEnd()) return;
    float paused = std::min(seconds, auto_->pauseLeft);
    auto_->pauseLeft -= paused;
    if (auto_->pauseLeft > 0) return;

    // A pause of 0.02 left in a frame of 0.05 leaves 0.03 seconds of walking. At speed 200 that is
    // a budget of 6, so points 4 apart take two steps.
    float budget = (seconds - paused) * auto_->speed;
    TraceIndex walk = traceIndex;
    // Coincident points use up no budget, so the number of steps is bounded as well.
    for (int steps = 0; budget > 0 && steps < kMostSteps; ++steps) {
        TraceIndex next = TraceIndex(walk).increment(traceString, 1);
        if (next.isEnd()) break;
        budget -= next.pointFor(traceString).position.distance(walk.pointFor(traceString).position);
        walk = next;
        if (walk.strokeIndex == auto_->stroke) continue;
        auto_->stroke = walk.strokeIndex;
        // At a new stroke the rest of the frame's budget is dropped and the pause begins.
        auto_->pauseLeft = auto_->pause;
        break;
    }
    updatePassedIndex(walk);
    handlePassiveTouchEvent();
}

// --- Sounds

// It scratches on until a moment after the last step.
void TraceField::playTraceSound()
{
    constexpr float kLinger = 0.05f, kVolume = 0.5f;
    constexpr char kKey[] = "TraceField::playTraceSound::clearSound";
    // Each step puts the stop off again by 0.05 seconds, and traceSound_ keeps a second sound from
    // starting on top.
    unschedule(kKey);
    scheduleOnce([this](float) { clearTraceSound(); }, kLinger, kKey);
    if (!traceSound_) traceSound_ = sounds()->playEffectSound(TraceFieldDepot::soundForTrace(), true, kVolume);
}

void TraceField::clearTraceSound()
{
    if (traceSound_) sounds()->stopEffectSound(*traceSound_);
    traceSound_.reset();
}

void TraceField::runGuide(float seconds)
{
    constexpr float kPatience = 5;
    idleTime_ += seconds;
    // The wait is more than 5 seconds since stopGuide last ran. guideSound_ is set while the sound
    // plays, so it doesn't overlap itself.
    if (idleTime_ <= kPatience || guideSound_ || guideSoundName.empty()) return;
    int id = sounds()->playEffectSound(guideSoundName, false, 1, 1, [this](int, auto&) { guideSound_.reset(); });
    // When no sound could start, guideSound_ stays empty and the next frame tries again.
    if (id != HalvoGameSoundManager::kNone) guideSound_ = id;
}

void TraceField::stopGuide()
{
    idleTime_ = 0;
    if (guideSound_) sounds()->stopEffectSound(*guideSound_);
    guideSound_.reset();
}

} // namespace HalvoGameCommon
