#include "engine/physics/physics_body.h"

#include <box2d/box2d.h>

#include "engine/physics/rigid_body.h"
#include "engine/scene/node.h"

namespace engine
{

// What the node holds: it goes with the node, and so the body hears of it.
struct PhysicsBody::Attachment : Object {
    explicit Attachment(PhysicsBody* body) : body(body) {}
    ~Attachment() override
    {
        body->removeFromWorld();
        body->rigid_->node = nullptr;
    }

    Ref<PhysicsBody> body;
};

PhysicsBody::PhysicsBody() : rigid_(std::make_unique<RigidBody>()) {}

PhysicsBody::~PhysicsBody() = default;

PhysicsBody* PhysicsBody::create()
{
    auto* body = new PhysicsBody;
    body->autorelease();
    return body;
}

PhysicsBody* PhysicsBody::createCircle(float radius, const PhysicsMaterial& material)
{
    PhysicsBody* body = create();
    body->rigid_->form = RigidBody::Form::circle;
    body->rigid_->size = {radius * 2, radius * 2};
    body->rigid_->material = material;
    return body;
}

PhysicsBody* PhysicsBody::createBox(Size size, const PhysicsMaterial& material)
{
    PhysicsBody* body = create();
    body->rigid_->form = RigidBody::Form::box;
    body->rigid_->size = size;
    body->rigid_->material = material;
    return body;
}

PhysicsBody* PhysicsBody::createEdgeBox(Size size, const PhysicsMaterial& material, float border, Vec2 offset)
{
    PhysicsBody* body = create();
    body->rigid_->form = RigidBody::Form::edgeBox;
    body->rigid_->size = size;
    body->rigid_->material = material;
    body->rigid_->border = border;
    body->rigid_->offset = offset;
    body->rigid_->dynamic = false;
    return body;
}

std::vector<PhysicsBody*>& PhysicsBody::getActive()
{
    static std::vector<PhysicsBody*> bodies;
    return bodies;
}

void PhysicsBody::attachTo(Node* node)
{
    Ref<PhysicsBody> alive = this;
    if (rigid_->node) rigid_->node->physicsBody_ = nullptr;
    auto* attachment = new Attachment(this);
    node->physicsBody_ = attachment;
    attachment->release();
    rigid_->node = node;
    getActive().push_back(this);
    node->scheduleUpdate();
}

PhysicsBody* PhysicsBody::of(const Node* node)
{
    auto* attachment = static_cast<Attachment*>(node->physicsBody_.get());
    return attachment ? attachment->body.get() : nullptr;
}

void PhysicsBody::removeFromWorld()
{
    rigid_->leave();
    std::erase(getActive(), this);
}

void PhysicsBody::setDynamic(bool dynamic)
{
    rigid_->dynamic = dynamic;
    rigid_->applySettings();
}

void PhysicsBody::setLinearDamping(float damping)
{
    rigid_->linearDamping = damping;
    rigid_->applySettings();
}

void PhysicsBody::setAngularDamping(float damping)
{
    rigid_->angularDamping = damping;
    rigid_->applySettings();
}

void PhysicsBody::setInfiniteMass()
{
    rigid_->infiniteMass = true;
    rigid_->applySettings();
}

float PhysicsBody::getMass() const
{
    return rigid_->getMass();
}

Vec2 PhysicsBody::getVelocity() const
{
    return rigid_->getBody() ? toPoints(rigid_->getBody()->GetLinearVelocity()) : rigid_->velocity;
}

void PhysicsBody::setVelocity(Vec2 velocity)
{
    rigid_->velocity = velocity;
    if (rigid_->getBody()) rigid_->getBody()->SetLinearVelocity(toUnits(velocity));
}

} // namespace engine
