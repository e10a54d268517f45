/*
 * Lets a finger lead an arrow along the points of a guideline, group by group, and paints the way
 * behind it. The touch handlers don't advance current_ themselves: they set target_, and update
 * catches up with it in the next frame, paints the points between and starts the next group at the
 * end of one. After the last group the field stops reacting and calls problemCompletedCallback.
 * setProblem has to come before all this, as it makes the canvas.
 */
#include "games/measuring/shape_tracing/tracing_field.h"

#include "engine/drawing/render_texture.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/play_effect.h"
#include "gamekit/text/halvo_font_manager.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon::Tracing
{

constexpr Color kLater{4, 88, 147}, kAhead{50, 155, 229}, kTraced = Color::white;
constexpr float kDotRadius = 40, kCaptionY = 108, kCaptionHeight = 230, kCaptionSize = 170;
constexpr int kCanvasZ = 2, kCaptionZ = 3, kCursorZ = 4;

static void play(const std::string& effect)
{
    playEffect(effect);
}

// --- Set-up

bool TracingField::init()
{
    if (!Layer::init()) return false;
    cursor_ = Sprite::create(getImagePath("tracing_cursor.png"));
    cursor_->setVisible(false);
    addChild(cursor_, kCursorZ, "cursor");

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return followFinger(touch, true); };
    listener->onTouchMoved = [this](Touch* touch) { followFinger(touch, false); };
    // When no finger holds the arrow, any lifted one may still finish a group that is nearly done.
    // Otherwise only the holding finger counts.
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch* touch) {
        if (!finger_ || finger_ == touch->getId()) letGo();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    scheduleUpdate();
    return true;
}

void TracingField::onExit()
{
    // The sound is a loop, and would otherwise go on after the field has left.
    pencil_.stop();
    Layer::onExit();
}

void TracingField::setProblem(Vec2 scale, Vec2 offset, const Json::Value& strokes)
{
    removeChild(std::exchange(canvas_, nullptr));
    removeChild(std::exchange(caption_, nullptr));
    // With both indices equal, update has nothing to paint. This matters when there is no group,
    // since the method then returns without a canvas.
    current_ = target_ = group_ = 0;
    finger_.reset();
    guideline_.setPoints(strokes, scale, offset + getMiddle(this));
    reactionEnabled_ = guideline_.countGroups() > 0;
    cursor_->setVisible(reactionEnabled_);
    cursor_->setScale(1);
    if (!reactionEnabled_) return;

    canvas_ = RenderTexture::create(int(getContentSize().width), int(getContentSize().height), false);
    place(this, canvas_, getMiddle(this), anchor::middle, kCanvasZ);
    // The later groups are painted first, so that the group to trace lies on top where they cross.
    drawDots(guideline_.getGroupEnd(0), guideline_.getPoints().size(), kLater);
    drawDots(0, guideline_.getGroupEnd(0), kAhead);
    placeCursor();
}

void TracingField::setLabelText(const std::string& text)
{
    removeChild(caption_);
    float half = getContentSize().width / 2;
    caption_ = HalvoGameLabel::create(text, kCaptionSize, HalvoFontManager::getInstance()->getHalvoBoldFont(),
                                      Color::white, {half, kCaptionHeight});
    place(this, caption_, {half, kCaptionY}, anchor::middle, kCaptionZ);
}

// --- The finger

bool TracingField::followFinger(const Touch* touch, bool isNew)
{
    constexpr float kPickRadius = 120, kOnTheSpot = 10, kTrembling = 30;
    Vec2 finger = convertToNodeSpace(touch->getLocation());
    // False leaves the touch to others. True claims it, even where it doesn't move the arrow.
    if (!reactionEnabled_ || !Rect({}, getContentSize()).contains(finger)) return false;
    if (!tracingReady_) return true;
    float away = finger.distance(getPoint(current_));
    // A second finger can take over the arrow when it is put down near it, or once it has moved 30
    // points from its start. One that merely trembles in its place can't take it from the first.
    bool rests = !isNew && touch->getLocation().distance(touch->getStartLocation()) < kTrembling;
    if (away <= kPickRadius && !(finger_ && rests)) finger_ = touch->getId();
    if (finger_ != touch->getId()) return true;

    // The search starts behind the current point, so the arrow never goes back. If nothing is
    // found, a finger within 10 points of the current one is still taken as resting there.
    if (auto nearest = guideline_.getIndexOfNearestSmoothPoint(finger, current_ + 1, getLastIndex() + 1))
        target_ = *nearest;
    else if (away >= kOnTheSpot)
        leavePath(finger);
    return true;
}

// The arrow slips from the finger and slides back.
void TracingField::leavePath(Vec2 finger)
{
    finger_.reset();
    pencil_.stop();
    play("task_fail.mp3");
    // Touches are ignored for a sixtieth of a second only, so the arrow can be caught again while
    // it slides. What counts then is the distance to the current point, not to the arrow as it is
    // seen.
    tracingReady_ = false;
    cursor_->stopAllActions();
    cursor_->setPosition(finger);
    cursor_->runAction(act::sequence({act::delay(1 / 60.f), act::call([this] { tracingReady_ = true; }),
                                      ease::out(act::moveTo(0.8f, getPoint(current_)), 2.5f)}));
}

void TracingField::letGo()
{
    constexpr float kAsGoodAsDone = 100;
    if (!reactionEnabled_ || !tracingReady_) return;
    finger_.reset();
    // Lifting the finger just short of the end completes the group: with less than 100 left to
    // trace, update paints the rest.
    if (guideline_.measure(current_, getLastIndex()) < kAsGoodAsDone) target_ = getLastIndex();
}

// --- Getting on

void TracingField::update(float)
{
    // The sound must be told first, because advancing makes the two indices equal.
    pencil_.update(target_ != current_);
    if (target_ != current_) advanceToNextPoint();
}

void TracingField::advanceToNextPoint()
{
    drawDots(current_, target_ + 1, kTraced);
    current_ = target_;
    if (current_ == getLastIndex()) advanceToNextGroup();
    placeCursor();
}

void TracingField::advanceToNextGroup()
{
    finger_.reset();
    pencil_.stop();
    if (group_ + 1 < guideline_.countGroups()) {
        // Both indices jump together, so the gap between two groups isn't painted as traced.
        target_ = current_ = guideline_.getGroupStart(++group_);
        return drawDots(current_, guideline_.getGroupEnd(group_), kAhead);
    }
    reactionEnabled_ = false;
    cursor_->setScale(2);
    play("task_success.mp3");
    // advanceToNextPoint still places the cursor after this, so the callback must not destroy the
    // field.
    if (problemCompletedCallback) problemCompletedCallback();
}

// Runs from the current point to the end of this group, both included, in world space. It is empty
// once the shape is done.
std::vector<Vec2> TracingField::getWayAhead() const
{
    std::vector<Vec2> way;
    if (!reactionEnabled_) return way;
    for (size_t i = current_; i <= getLastIndex(); ++i) way.push_back(convertToWorldSpace(getPoint(i)));
    return way;
}

// --- Drawing

void TracingField::drawDots(size_t from, size_t to, Color color)
{
    constexpr size_t kEvery = 3;
    auto* dots = DrawNode::create();
    // Counting by the index itself keeps the dots in the same places whatever the range: from 4 up
    // to 10 they fall on 6 and 9. Traced dots thus cover those painted before.
    for (size_t i = from; i < to; ++i)
        if (i % kEvery == 0) dots->drawDot(getPoint(i), kDotRadius, color);
    canvas_->visitInto(dots);
}

void TracingField::placeCursor()
{
    // The arrow points from one point to the next. The last point has none after it, so there the
    // direction of the final step is kept.
    size_t from = std::min(current_, getLastIndex() - 1);
    // A slide back may be stopped here before its own call has made the field ready again.
    tracingReady_ = true;
    cursor_->stopAllActions();
    cursor_->setPosition(getPoint(current_));
    cursor_->setRotation(-degrees((getPoint(from + 1) - getPoint(from)).angle()));
}

} // namespace HalvoGameCommon::Tracing
