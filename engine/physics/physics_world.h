#pragma once

#include <memory>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

namespace engine
{

class Node;
class PhysicsBody;

// A scene's own physics: bodies carry their nodes along, and nodes moved by code
// or by actions carry their bodies.
class PhysicsWorld : public Object
{
public:
    static PhysicsWorld* create(Node* scene);

    void setGravity(Vec2 gravity);
    void setSpeed(float speed); // simulated seconds a second
    void setAutoStep(bool automatic) { autoStep_ = automatic; }
    bool isAutoStep() const { return autoStep_; }
    void step(float seconds);

    // Ties two bodies together at a world point, with at most that force.
    void addPinJoint(PhysicsBody* a, PhysicsBody* b, Vec2 worldPoint, float maximumForce);
    void removeAllJoints();
    void removeBody(PhysicsBody* body); // the node stays

    PhysicsWorld();
    bool init(Node* scene);

protected:
    ~PhysicsWorld() override;

private:
    friend class PhysicsBody;
    struct State;
    std::unique_ptr<State> state_;
    bool autoStep_ = true;
};

struct PhysicsMaterial {
    float density = 0, restitution = 0, friction = 0;
};

class PhysicsBody : public Object
{
public:
    static PhysicsBody* createCircle(float radius, const PhysicsMaterial& material);
    static PhysicsBody* createBox(Size size, const PhysicsMaterial& material);
    static PhysicsBody* createEdgeBox(Size size, const PhysicsMaterial& material, float border = 1, Vec2 offset = {});
    static PhysicsBody* create(); // no shape

    // Replaces the node's old body and starts the node's per-frame update.
    void attachTo(Node* node);
    static PhysicsBody* of(const Node* node);

    void setDynamic(bool dynamic);
    void setGravityEnabled(bool enabled);
    void setLinearDamping(float damping);
    void setAngularDamping(float damping);
    void setRotationEnabled(bool enabled);
    void setInfiniteMass();
    float getMass() const;
    Vec2 getVelocity() const; // points a second
    void setVelocity(Vec2 velocity);
    void removeFromWorld();

    PhysicsBody();

protected:
    ~PhysicsBody() override;

private:
    friend class PhysicsWorld;
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
