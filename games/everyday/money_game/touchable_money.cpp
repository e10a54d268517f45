#include "games/everyday/money_game/touchable_money.h"

#include "audio/play_sound.h"
#include "engine/physics/physics_world.h"
#include "gamekit/stagecraft.h"

namespace MoneyGame
{

using namespace HalvoGameCommon::Stagecraft;

static constexpr PhysicsMaterial kMetal{10, 1, 1000};
static constexpr float kPull = 1000, kStill = 0.1f;
static constexpr int kReturnedDepth = 3, kHeldDepth = 5;

bool TouchableMoney::init(const Coin& coin)
{
    value_ = coin.money.value;
    shadow_ = place(this, Sprite::create(coin.money.shadowImage), {});
    face_ = place(this, Sprite::create(coin.face), {});
    side_ = place(this, Sprite::create(coin.money.sideImage), {0, 10});
    side_->setVisible(false);

    auto* body = PhysicsBody::createCircle(shadow_->getContentSize().width / 2, kMetal);
    body->setLinearDamping(1);
    body->setAngularDamping(1);
    body->attachTo(this);
    scheduleUpdate();

    auto* listener = addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return onTouchBegan(touch->getLocation()); };
    listener->onTouchMoved = [this](Touch* touch) {
        if (!pin_) return;
        pin_->setPosition(getParent()->convertToNodeSpace(touch->getLocation()));
        onMoved();
    };
    auto letGo = [this](bool isCancelled) {
        if (!pin_) return;
        layDown();
        if (isCancelled && !locked) setPosition(takenFrom_);
        onReleased();
    };
    listener->onTouchEnded = [letGo](Touch*) { letGo(false); };
    listener->onTouchCancelled = [letGo](Touch*) { letGo(true); };
    return true;
}

void TouchableMoney::update(float)
{
    Size size = shadow_->getContentSize();
    if (size.width == size.height) shadow_->setRotation(-getRotation()); // a note's turns with it
}

void TouchableMoney::onExit()
{
    dropPin();
    Node::onExit();
}

bool TouchableMoney::onTouchBegan(Vec2 point)
{
    if (locked || !covers(face_, point) || !onPicking()) return false;
    playCommonSound("coin pick");
    stopAllActions();
    getParent()->reorderChild(this, kHeldDepth);
    pin_ = place(getParent(), Node::create(), getParent()->convertToNodeSpace(point));
    grip_ = convertToNodeSpace(point);
    takenFrom_ = getPosition();
    auto *fixed = PhysicsBody::create(), *body = PhysicsBody::of(this);
    fixed->setDynamic(false);
    fixed->setInfiniteMass();
    fixed->attachTo(pin_);
    getScene()->getPhysicsWorld()->addPinJoint(fixed, body, point, kPull * body->getMass());
    return true;
}

// Below the finger, however far it has swung or lagged behind.
void TouchableMoney::layDown()
{
    setPosition(getPosition() + pin_->getPosition() - getNodeToParentTransform() * grip_);
    PhysicsBody::of(this)->setVelocity({});
    dropPin();
}

void TouchableMoney::dropPin()
{
    if (!pin_) return;
    if (Scene* scene = getScene()) scene->getPhysicsWorld()->removeAllJoints();
    pin_->runAction(act::removeSelf());
    pin_ = nullptr;
}

Vec2 TouchableMoney::fitInto(const Rect& area, Vec2 place) const
{
    const Vec2 half = getMiddle(face_);
    return {std::clamp(place.x, area.minX() + half.x, area.maxX() - half.x),
            std::clamp(place.y, area.minY() + half.y, area.maxY() - half.y)};
}

bool TouchableMoney::isMoving() const
{
    Vec2 velocity = PhysicsBody::of(this)->getVelocity();
    return !locked && std::max(std::abs(velocity.x), std::abs(velocity.y)) >= kStill;
}

void TouchableMoney::returnToBase()
{
    ground = Ground::tray;
    getParent()->reorderChild(this, kReturnedDepth);
    stopAllActions();
    runAction(act::moveTo(0.25f, basePosition));
}

void TouchableMoney::moveTo(Vec2 position)
{
    stopAllActions();
    runAction(act::moveTo(0.15f, position));
}

void TouchableMoney::leaveTable()
{
    locked = true;
    if (pin_) getScene()->getPhysicsWorld()->removeAllJoints();
    PhysicsBody::of(this)->removeFromWorld();
}

void TouchableMoney::insertAnimation()
{
    shadow_->setVisible(false);
    face_->setVisible(false);
    side_->setVisible(true);
}

} // namespace MoneyGame
