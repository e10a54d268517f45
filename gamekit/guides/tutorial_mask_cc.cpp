#include "gamekit/guides/tutorial_mask_cc.h"

#include <algorithm>

#include "gamekit/guides/click_hand.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

TutorialMaskCC* TutorialMaskCC::create(Node* root, bool blocksTouches)
{
    return make<TutorialMaskCC>(root, blocksTouches);
}

bool TutorialMaskCC::init(Node* root, bool blocksTouches)
{
    if (!Layer::init()) return false;
    root_ = root;
    blocksTouches_ = blocksTouches;
    hole_ = DrawNode::create();
    auto* darkness = ClippingNode::create(hole_);
    darkness->setInverted(true);
    darkness->setVisible(false);
    darkness->addChild(ColorLayer::create(Color(0, 0, 0, 96)));
    darkness_ = darkness;
    hand_ = ClickHand::create();
    hand_->setVisible(false);
    band_ = DrawNode::create();
    for (Node* part : {darkness_, static_cast<Node*>(hand_), static_cast<Node*>(band_)}) addChild(part);
    disableTouchExceptTarget();
    return true;
}

void TutorialMaskCC::disableTouchExceptTarget()
{
    constexpr int kAlwaysUsable = 50001;
    if (!blocksTouches_) return;
    SimpleUtil::setTouchEnabledAll(root_, false);
    if (target_) SimpleUtil::setTouchEnabledAll(target_, true);
    for (auto& child : root_->getChildren())
        if (child->getLocalZOrder() >= kAlwaysUsable) SimpleUtil::setTouchEnabledAll(child, true);
}

// --- Target

Vec2 TutorialMaskCC::toMask(Vec2 ownPoint) const
{
    return convertToNodeSpace(target_->convertToWorldSpace(ownPoint));
}

Vec2 TutorialMaskCC::getCenter() const
{
    return toMask(Vec2(target_->getContentSize()) / 2);
}

void TutorialMaskCC::setTarget(Node* target)
{
    setTarget(target, target ? target->getContentSize() : Size());
}

void TutorialMaskCC::setTarget(Node* target, Size size, Vec2 offset)
{
    constexpr float kMargin = 60;
    target_ = target;
    hand_->stopAllActions();
    hand_->setVisible(false);
    handFollows_ = false;
    hole_->clear();
    band_->clear();
    darkness_->setVisible(target != nullptr);
    if (target) {
        float width = size.width + kMargin, height = size.height + kMargin;
        int segments = std::clamp(int(height / 4), 20, 90);
        hole_->drawSolidCircle(offset, height / 2, 0, segments, width / height, 1, Color::white);
        hole_->setPosition(getCenter());
    }
    disableTouchExceptTarget();
}

void TutorialMaskCC::onEnter()
{
    Layer::onEnter();
    scheduleUpdate();
    disableTouchExceptTarget();
}

void TutorialMaskCC::onExit()
{
    target_ = nullptr;
    unscheduleUpdate();
    Layer::onExit();
}

void TutorialMaskCC::update(float)
{
    if (!target_) return;
    hole_->setPosition(getCenter());
    if (handFollows_) hand_->setPosition(getCenter());
}

// --- Hand

void TutorialMaskCC::showHand(float fade)
{
    hand_->setVisible(true);
    hand_->setOpacity(0);
    hand_->runAction(act::fadeIn(fade));
    hand_->setPosition(getCenter());
}

void TutorialMaskCC::fingerPress()
{
    handFollows_ = true;
    showHand(1);
    hand_->startAnimation();
}

void TutorialMaskCC::fingerDragTo(Vec2 worldPoint)
{
    showHand(0.3f);
    auto take = [this] {
        if (target_) hand_->setPosition(getCenter());
        hand_->pressAnimation(false);
    };
    hand_->runAction(
        act::repeatForever(act::sequence({act::delay(0.3f), act::call(take), act::fadeIn(0.5f), act::delay(0.5f),
                                          act::moveTo(1.5f, convertToNodeSpace(worldPoint)), act::fadeOut(0.5f)})));
}

void TutorialMaskCC::fingerMove(Vec2 from, Vec2 to)
{
    Vec2 start = toMask(from), end = toMask(to);
    band_->drawSolidRect(start + Vec2(-20, -50), end + Vec2(20, -50), Color(255, 255, 255, 77));
    hand_->setVisible(true);
    hand_->setOpacity(0);
    hand_->releaseAnimation(false);
    hand_->runAction(act::repeatForever(act::sequence(
        {act::place(start), act::fadeIn(0.5f), act::call([this] { hand_->pressAnimation(true); }), act::delay(0.5f),
         act::moveTo(1.5f, end), act::call([this] { hand_->releaseAnimation(true); }), act::fadeOut(0.5f)})));
}

void TutorialMaskCC::fingerTrace(const std::vector<Vec2>& points)
{
    std::vector<Vec2> own = points;
    for (Vec2& point : own) point += Vec2(target_->getContentSize()) / 2;
    fingerTrace2(own);
}

void TutorialMaskCC::fingerTrace2(const std::vector<Vec2>& points)
{
    constexpr float kSpeed = 1500, kShortestStep = kSpeed / 60;
    if (points.empty()) return;
    std::vector<Action*> steps{act::place(toMask(points[0])), act::delay(1)};
    Vec2 at = points[0];
    for (size_t i = 1; i < points.size(); ++i) {
        float way = at.distance(points[i]);
        if (way < kShortestStep && i + 1 < points.size()) continue;
        at = points[i];
        steps.push_back(act::moveTo(way / kSpeed, toMask(at)));
    }
    steps.push_back(act::delay(1));
    hand_->stopAnimation();
    showHand(1);
    hand_->runAction(act::repeatForever(act::sequence(steps)));
}

} // namespace HalvoGameCommon
