#include "games/patterns/common/sticky_base_scene.h"

#include "engine/scene/one_finger_listener.h"
#include "engine/widgets/finger_size.h"
#include "gamekit/play_effect.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Sticky
{

using Stagecraft::addSprite;
using State = StickyBody::State;

// --- Set-up

bool StickyBaseScene::init()
{
    if (!HalvoGameScene::init()) return false;
    loadBank("sticky.bank");
    addChild(ColorLayer::create(kBackgroundBlue));
    playLayer_ = addGameRoot();
    creatureLayer_ = place(playLayer_, Node::create(), {}, anchor::bottomLeft, 1);
    listenToTouches();
    return true;
}

void StickyBaseScene::addBackdrop(const std::string& picture)
{
    constexpr float kCoarse = 2;
    addSprite(playLayer_, picture, getMiddle(playLayer_))->setScale(kCoarse);
}

StickyBody* StickyBaseScene::addCreature(int colorIndex, Vec2 position)
{
    auto* creature = place(creatureLayer_, StickyBody::create(colorIndex), position);
    creature->anchor = creature->goal = position;
    creatures_.push_back(creature);
    return creature;
}

// --- Problems

void StickyBaseScene::start(size_t problems)
{
    totalProblems_ = problems;
    setTotalProblems(int(problems));
    if (problems == 0) return controlGameComplete();
    scheduleUpdate();
    prepareNewStage();
}

void StickyBaseScene::onSolveAnimationCompleted()
{
    if (isLastProblem()) {
        unscheduleUpdate();
        return controlGameComplete();
    }
    ++problemIndex_;
    solving_ = false;
    prepareNewStage();
    targetLabel_->stopAllActions();
    targetLabel_->runAction(act::sequence(
        {act::tintTo(0.2f, Color::white), act::tintTo(0.2f, kLightBlue), act::tintTo(0.2f, Color::white)}));
}

int StickyBaseScene::getCount() const
{
    return int(std::ranges::count_if(creatures_, &StickyBody::isCounted));
}

// --- The finger

void StickyBaseScene::listenToTouches()
{
    auto toPlay = [this](Vec2 point) { return playLayer_->convertToNodeSpace(point); };
    auto* listener = listener_ = Stagecraft::addOneFingerListener(this);
    listener->onTouchBegan = [=, this](Touch* touch) { return pickUp(toPlay(touch->getLocation())); };
    listener->onTouchMoved = [=, this](Touch* touch) {
        if (held_) held_->goal += toPlay(touch->getLocation()) - toPlay(touch->getPreviousLocation());
    };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch*) {
        // It lags behind a swift finger, and only a step lets it join or leave.
        if (held_) held_->setPosition(held_->goal);
        step(0);
        if (held_) onRelease(held_);
        letGo();
    };
}

bool StickyBaseScene::pickUp(Vec2 point)
{
    letGo();
    float reach = getFingerPoints(76, 120);
    for (StickyBody* creature : creatures_) {
        Vec2 way = creature->getPosition() - point;
        float distance = std::max(std::abs(way.x), std::abs(way.y));
        if (distance > reach || !canPick(creature)) continue;
        held_ = creature;
        reach = distance;
    }
    if (!held_) return false;
    held_->dragging = true;
    held_->goal = held_->getPosition();
    playEffect("stickytouch.mp3");
    return true;
}

void StickyBaseScene::letGo()
{
    if (held_) std::exchange(held_, nullptr)->letGo();
    listener_->letGo();
}

// --- The creatures

bool StickyBaseScene::isNearMainGroup(const StickyBody* creature) const
{
    constexpr float kArmsReach = 200;
    return std::ranges::any_of(creatures_, [=](const StickyBody* other) {
        return other->state == State::inside && other->getPosition().distance(creature->getPosition()) < kArmsReach;
    });
}

void StickyBaseScene::join(StickyBody* creature)
{
    if (StickyGroup* own = creature->group) {
        for (StickyBody* member : own->getMembers()) member->state = State::joining;
        return getMainGroup().addSubgroup(own);
    }
    creature->state = State::joining;
    getMainGroup().addSticky(creature);
    letGo();
}

void StickyBaseScene::update(float seconds)
{
    constexpr float kLongestFrame = 0.1f, kLongestStep = 0.033f;
    for (StickyBody* creature : creatures_)
        if (creature->isSweating() && (creature != held_ || !creature->isCounted())) creature->stopAllAnimations();
    for (float left = std::min(seconds, kLongestFrame); left > 0.0001f; left -= kLongestStep)
        step(std::min(left, kLongestStep));
    for (StickyBody* creature : creatures_) creature->updateHands();
}

void StickyBaseScene::step(float seconds)
{
    for (StickyGroup& group : groups_) group.update(seconds);
    for (StickyBody* creature : creatures_) {
        if (!creature->dragging && creature->state == State::joining) creature->state = State::inside;
        if (!creature->dragging && creature->state == State::leaving) {
            creature->state = State::outside;
            settle(creature);
        }
        if (!creature->isCounted()) creature->updatePos(seconds);
        if (creature->dragging && creature->state == State::outside) tryToJoin(creature);
    }
}

} // namespace HalvoGameCommon::Sticky
