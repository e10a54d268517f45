#include "engine/physics/physics_world.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include <box2d/box2d.h>

#include "engine/physics/pin_joint.h"
#include "engine/physics/rigid_body.h"
#include "engine/scene/director.h"
#include "engine/scene/scheduler.h"

namespace engine
{

namespace
{
// A wall that swallows speed does so whatever hits it.
struct MaterialRule : b2ContactListener {
    void BeginContact(b2Contact* contact) override
    {
        b2Fixture *a = contact->GetFixtureA(), *b = contact->GetFixtureB();
        contact->SetRestitution(a->GetRestitution() * b->GetRestitution());
        contact->SetFriction(a->GetFriction() * b->GetFriction());
    }
};

struct Tie {
    Ref<PhysicsBody> a, b;
    PinJoint joint;
};
} // namespace

struct PhysicsWorld::State {
    MaterialRule materials;
    b2World world{{0, 0}};
    std::vector<Tie> ties;
    const Node* scene = nullptr;
    float speed = 1;
};

PhysicsWorld* PhysicsWorld::create(Node* scene)
{
    return make<PhysicsWorld>(scene);
}

PhysicsWorld::PhysicsWorld() : state_(std::make_unique<State>()) {}

bool PhysicsWorld::init(Node* scene)
{
    state_->scene = scene;
    state_->world.SetContactListener(&state_->materials);
    auto everyFrame = [this](float seconds) {
        if (autoStep_ && state_->scene->isRunning()) step(seconds);
    };
    Director::getInstance()->getScheduler()->scheduleUpdate(everyFrame, this);
    return true;
}

PhysicsWorld::~PhysicsWorld()
{
    Director::getInstance()->getScheduler()->unscheduleAll(this);
    for (PhysicsBody* body : getBodies()) body->rigid_->leave();
}

void PhysicsWorld::setSpeed(float speed)
{
    state_->speed = speed;
}

static bool isBelow(const Node* node, const Node* scene)
{
    while (node && node != scene) node = node->getParent();
    return node;
}

std::vector<PhysicsBody*> PhysicsWorld::getBodies() const
{
    std::vector<PhysicsBody*> bodies;
    for (PhysicsBody* body : PhysicsBody::getActive()) {
        b2Body* known = body->rigid_->getBody();
        if (known && known->GetWorld() == &state_->world) bodies.push_back(body);
    }
    return bodies;
}

void PhysicsWorld::step(float seconds)
{
    for (PhysicsBody* body : getBodies())
        if (!body->rigid_->node->isRunning() || !isBelow(body->rigid_->node, state_->scene)) body->rigid_->leave();
    for (PhysicsBody* body : PhysicsBody::getActive())
        if (body->rigid_->node->isRunning() && isBelow(body->rigid_->node, state_->scene)) {
            body->rigid_->enter(state_->world);
            body->rigid_->followNode();
        }

    // A fast world takes more steps, not longer ones.
    float simulated = seconds * state_->speed;
    int steps = std::max(1, int(std::ceil(simulated * 60 - 0.01f)));
    for (int i = 0; i < steps; ++i) {
        for (Tie& tie : state_->ties)
            if (tie.a->rigid_->getBody() && tie.b->rigid_->getBody())
                tie.joint.pull(*tie.a->rigid_, *tie.b->rigid_, simulated / float(steps));
        state_->world.Step(simulated / float(steps), 8, 3);
    }
    for (PhysicsBody* body : getBodies()) body->rigid_->carryNode();
}

void PhysicsWorld::addPinJoint(PhysicsBody* a, PhysicsBody* b, Vec2 worldPoint, float maximumForce)
{
    state_->ties.push_back({a, b, PinJoint(*a->rigid_, *b->rigid_, worldPoint, maximumForce)});
}

void PhysicsWorld::removeAllJoints()
{
    state_->ties.clear();
}

} // namespace engine
