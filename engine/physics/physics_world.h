#pragma once

#include <memory>
#include <vector>

#include "engine/physics/physics_body.h"

namespace engine
{

// A scene's own physics, without gravity: bodies carry their nodes along, and nodes moved by code
// or by actions carry their bodies.
class PhysicsWorld : public Object
{
public:
    static PhysicsWorld* create(Node* scene);

    void setSpeed(float speed); // simulated seconds a second
    void setAutoStep(bool automatic) { autoStep_ = automatic; }
    void step(float seconds);

    // Ties two bodies together at a world point, with at most that force.
    void addPinJoint(PhysicsBody* a, PhysicsBody* b, Vec2 worldPoint, float maximumForce);
    void removeAllJoints();

    PhysicsWorld();
    bool init(Node* scene);

protected:
    ~PhysicsWorld() override;

private:
    std::vector<PhysicsBody*> getBodies() const;

    struct State;
    std::unique_ptr<State> state_;
    bool autoStep_ = true;
};

} // namespace engine
