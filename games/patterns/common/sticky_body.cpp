#include "games/patterns/common/sticky_body.h"

#include "gamekit/halvo_game_scene.h"

namespace HalvoGameCommon::Sticky
{

static constexpr Color kColors[] = {{249, 199, 23}, {145, 224, 40}, {252, 158, 43},
                                    {40, 222, 124}, {252, 110, 86}, {255, 255, 255}};
static constexpr Vec2 kSweatPlace{90, 40};

bool StickyBody::init(int colorIndex)
{
    ownColor_ = size_t(colorIndex) < std::size(kColors) ? kColors[colorIndex] : Color::black;
    arms_ = DrawNode::create();
    addChild(arms_);
    for (Sprite** hand : {&leftHand_, &rightHand_}) {
        *hand = addPart("sticky_hand01_forwhite.png");
        (*hand)->setAnchorPoint({0.23f, 0.5f});
    }
    sweat_ = addPart("sticky_sweat.png");
    body_ = addPart("sticky_facial_body_white.png");
    faceNormal_ = addPart("sticky_facial01.png");
    faceHanging_ = addPart("sticky_facial02.png");
    stopAllAnimations();
    body_->setColor(ownColor_);
    updateHands();
    return true;
}

Sprite* StickyBody::addPart(const std::string& picture)
{
    auto* part = Sprite::create(getImagePath(picture));
    part->setScale(0.85f);
    addChild(part);
    return part;
}

// --- Moving

void StickyBody::updatePos(float seconds)
{
    constexpr float kFollowing = 0.2f, kPull = 300, kGrip = 150, kApart = 180, kDamping = 0.8f;
    body_->setColor(getColor());
    setScale(std::lerp(getScale(), goalScale, kFollowing));
    Vec2 from = getPosition();
    if (dragging) return setPosition(from.lerp(goal, kFollowing));

    float step = std::min(seconds, 0.1f);
    velocity_ += (goal - from) * step * kPull;
    for (const StickyBody* other : {leftNeighbour, rightNeighbour == leftNeighbour ? nullptr : rightNeighbour}) {
        if (!other) continue;
        Vec2 way = other->getPosition() - from;
        velocity_ += way.normalized() * step * kGrip * (way.length() - kApart);
    }
    velocity_ = velocity_ * kDamping;
    Vec2 to = from + velocity_ * step;
    if (to.distance(goal) > from.distance(goal)) to -= velocity_ * step / 2;
    setPosition(to);
}

void StickyBody::letGo()
{
    dragging = false;
    goal = anchor;
}

void StickyBody::updateHands()
{
    armLength_ = 0;
    arms_->clear();
    reachFor(leftNeighbour, leftHand_);
    reachFor(rightNeighbour, rightHand_);
    faceNormal_->setVisible(!dragging);
    faceHanging_->setVisible(dragging);
}

// Hands meet half-way.
void StickyBody::reachFor(const StickyBody* neighbour, Sprite* hand)
{
    constexpr float kArmRadius = 10, kWrist = 20;
    hand->setVisible(neighbour != nullptr);
    if (!neighbour) return;
    Vec2 half = (neighbour->getPosition() - getPosition()) / 2;
    armLength_ = std::max({armLength_, half.length(), 1.f});
    half = half / getScale();
    arms_->drawSegment({}, half.normalized() * std::max(half.length() - kWrist, 0.f), kArmRadius, getColor());
    hand->setPosition(half);
    hand->setColor(getColor());
    hand->setRotation(180 - degrees(half.angle()));
}

// --- Feelings

void StickyBody::startSweating()
{
    if (isSweating()) return;
    sweat_->setVisible(true);
    sweat_->runAction(act::repeatForever(act::sequence(
        {act::spawn({act::fadeOut(0.5f), act::moveBy(0.5f, {0, -40})}), act::place(kSweatPlace), act::fadeIn(0)})));
}

void StickyBody::startBecomingWhite(float seconds)
{
    stopAllAnimations();
    runAction(act::tintTo(seconds, Color::white));
    for (Sprite* face : {faceNormal_, faceHanging_}) face->runAction(act::fadeOut(seconds));
}

void StickyBody::stopAllAnimations()
{
    stopAllActions();
    for (Sprite* part : {sweat_, faceNormal_, faceHanging_}) {
        part->stopAllActions();
        part->setOpacity(255);
    }
    sweat_->setPosition(kSweatPlace);
    sweat_->setVisible(false);
    setColor(ownColor_);
}

} // namespace HalvoGameCommon::Sticky
