/*
 * Moves and animates one part of the caterpillar, a square node with a spine child. Hops set the
 * position of the node, while lifts and bounces shift only the spine around the node's middle, so
 * the two can overlap. prepareHop sets a course and update follows it frame by frame. Hops and
 * drags share the selected animation on its own track, over the poses used for hints and counting.
 */
#include "games/stage/hungry_caterpillar/larva_part.h"

#include <numbers>

#include "gamekit/simple_util.h"

namespace HalvoGameCommon::HungryCaterpillar
{

static constexpr float kHopsPerSecond = 5, kHopHeight = 0.8f, kLandsFrom = 0.7f, kMixTime = 0.2f, kLift = 20;
static constexpr int kSelectionTrack = 1;
enum { kMoveTag = 1, kVoiceTag };

bool LarvaPart::init(const Problem& problem, int index)
{
    index_ = index;
    // With differing sizes each part has its own skeleton; otherwise the head takes 1 and the
    // others 2.
    int kind = problem.bodySizeDiff ? index + 1 : std::min(index + 1, 2);
    spine_ = place(this, make<LarvaSpine>("larva_part" + std::to_string(kind), problem), {});
    const char* poses[] = {"idle", "idle2", "idle3", "off_loop", "hint", "num_start", "num_end"};
    for (const char* from : poses)
        for (const char* to : poses) spine_->skeletonNode->setMix(from, to, kMixTime);
    if (problem.showNumber) {
        number_ = SimpleUtil::stoi(problem.getNumber(index));
        spine_->showNumber(kind, problem.getNumber(index));
    }
    setVisible(false);
    scheduleUpdate();
    return true;
}

void LarvaPart::changeSize(float side)
{
    setContentSize({side, side});
    spine_->setPosition(getMiddle(this));
}

// --- Hopping aside

void LarvaPart::prepareHop(float fromX, float toX, float target)
{
    moveFromX_ = fromX;
    moveToX_ = toX;
    ratioTarget_ = target;
    // The part may already be on its way: at 150 between 100 and 300 it starts from 0.25. Equal
    // ends would divide by zero, so they count as arrived.
    ratio_ = fromX == toX ? target : (getPositionX() - fromX) / (toX - fromX);
}

void LarvaPart::update(float seconds)
{
    if (!isVisible() || ratio_ == ratioTarget_) return;
    if (ratio_ > 0 && ratio_ < 1) showAnimSelected(true);

    float before = ratio_, step = kHopsPerSecond * seconds;
    bool rises = before < ratioTarget_;
    // Moves by at most one step and not past the target: with a step of 0.1 and target 1, 0.25
    // becomes 0.35 and 0.95 becomes 1.
    ratio_ = std::clamp(ratioTarget_, before - step, before + step);
    auto passes = [&](float mark) { return rises ? before < mark && ratio_ >= mark : before > mark && ratio_ <= mark; };
    if (passes(0.5f)) playEffect("body_swap.mp3");
    // The landing mark is 0.7 on the way to 1 and 0.3 on the way to 0.
    if (passes(rises ? kLandsFrom : 1 - kLandsFrom)) bouncePending_ = true;

    // Highest at 0.5, where it adds 0.8 of the width. The float sine of pi can fall just below
    // zero, hence the max.
    float arc = std::max(0.f, std::sin(std::numbers::pi_v<float> * ratio_));
    setPosition(std::lerp(moveFromX_, moveToX_, ratio_), slotPosition.y + kHopHeight * getWidth() * arc);
    if (ratio_ != ratioTarget_ || (ratio_ > 0 && ratio_ < 1)) return;
    showAnimSelected(false);
    if (std::exchange(bouncePending_, false)) replaceAction(spine_, kMoveTag, createBounce(ratio_ > 0 ? 1 : -1));
}

Action* LarvaPart::createBounce(float direction) const
{
    Vec2 middle = getMiddle(this);
    return act::sequence({act::moveTo(0.05f, middle + Vec2(direction, -3)),
                          act::moveTo(0.1f, middle + Vec2(-direction / 2, 1)), act::moveTo(0.1f, middle)});
}

// --- Under the finger

void LarvaPart::showStartDragging()
{
    showAnimSelected(true);
    spine_->runAction(act::sequence({act::scaleTo(0.05f, 0.8f), act::scaleTo(0.1f, 1)}));
    replaceAction(spine_, kMoveTag, act::moveTo(0.1f, getMiddle(this) + Vec2(0, kLift)));
}

void LarvaPart::showEndDragging(float seconds)
{
    constexpr float kStraightDown = 10;
    float way = slotPosition.x - getPositionX();
    // Less than 10 units aside from its slot the part lands straight down; otherwise the bounce
    // leans the way it travels.
    float direction = std::abs(way) < kStraightDown ? 0 : std::copysign(1.f, way);
    replaceAction(spine_, kMoveTag,
                  act::sequence({act::moveTo(seconds, getMiddle(this)), act::call([this] { showAnimSelected(false); }),
                                 createBounce(direction)}));
}

void LarvaPart::showAnimSelected(bool selected)
{
    // update calls this in frame after frame of a hop, so a repeated state must not restart the
    // animation.
    if (std::exchange(selected_, selected) == selected) return;
    if (selected)
        spine_->show_anim_loop("selected", kSelectionTrack);
    else
        spine_->skeletonNode->setEmptyAnimation(kSelectionTrack, kMixTime);
}

// --- Being counted

std::string LarvaPart::getHappyLoop(bool looksBack) const
{
    return index_ > 0 ? "off_loop" : looksBack ? "idle3" : "idle2";
}

void LarvaPart::showAnimHappy(bool looksBack)
{
    showAnim(getHappyLoop(looksBack));
}

void LarvaPart::showAnimNumStartLoop(std::function<void()> loopStarted)
{
    spine_->show_anim_2_loop("num_start", "num_loop", std::move(loopStarted));
}

void LarvaPart::showAnimNumEnd(bool looksBack)
{
    spine_->show_anim_2_loop("num_end", getHappyLoop(looksBack));
}

void LarvaPart::playvoiceNumber(bool click, std::function<void()> done)
{
    constexpr float kLongestVoice = 3; // one that is stopped never tells of its end
    // done runs once: 0.3 seconds after the voice ends, or after 3 seconds if no end has been
    // reported by then. A later end finds no timer and does nothing.
    if (done) restartTimer(this, kVoiceTag, kLongestVoice, done);
    HalvoGameSoundManager::getInstance()->cardinalNumber(number_,
                                                         [part = Ref<Node>(this), done](int, const std::string&) {
                                                             if (done && part->getActionByTag(kVoiceTag))
                                                                 restartTimer(part, kVoiceTag, 0.3f, done);
                                                         });
    if (click) spine_->show_anim_2_loop("click", "off_loop");
}

} // namespace HalvoGameCommon::HungryCaterpillar
