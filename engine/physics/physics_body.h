#pragma once

#include <memory>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"

namespace engine
{

class Node;
class RigidBody;

struct PhysicsMaterial {
    float density = 0, restitution = 0, friction = 0;
};

// Gives a node weight and shape. Sits at the middle of the node's content size,
// whatever the anchor, and grows with the node's scale. Bodies take part in the
// physics of the scene that their node stands on.
class PhysicsBody : public Object
{
public:
    static PhysicsBody* createCircle(float radius, const PhysicsMaterial& material);
    static PhysicsBody* createBox(Size size, const PhysicsMaterial& material);
    // Four walls; static at first.
    static PhysicsBody* createEdgeBox(Size size, const PhysicsMaterial& material, float border = 1, Vec2 offset = {});
    static PhysicsBody* create(); // no shape

    // Replaces the node's old body and starts the node's per-frame update.
    void attachTo(Node* node);
    static PhysicsBody* of(const Node* node);

    void setDynamic(bool dynamic);
    void setLinearDamping(float damping);
    void setAngularDamping(float damping);
    void setInfiniteMass();
    float getMass() const;    // density times square points
    Vec2 getVelocity() const; // points a simulated second
    void setVelocity(Vec2 velocity);
    // For good, until it is attached again. The node keeps it.
    void removeFromWorld();

    PhysicsBody();

protected:
    ~PhysicsBody() override;

private:
    friend class PhysicsWorld;
    struct Attachment;

    // Attached and not removed, on any stage or none.
    static std::vector<PhysicsBody*>& getActive();

    std::unique_ptr<RigidBody> rigid_;
};

} // namespace engine
