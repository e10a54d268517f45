#pragma once

#include <box2d/b2_math.h>

#include "engine/physics/physics_body.h"

class b2Body;
class b2World;

namespace engine
{

// The library likes sizes around 1.
constexpr float kPointsPerUnit = 100;
inline b2Vec2 toUnits(Vec2 points)
{
    return {points.x / kPointsPerUnit, points.y / kPointsPerUnit};
}
inline Vec2 toPoints(b2Vec2 units)
{
    return Vec2(units.x, units.y) * kPointsPerUnit;
}

// What a PhysicsBody was told, and its counterpart in the library while its node
// is on the stage.
class RigidBody
{
public:
    enum class Form { none, circle, box, edgeBox };

    Form form = Form::none;
    Size size;
    PhysicsMaterial material;
    float border = 0;
    Vec2 offset;
    bool dynamic = true, infiniteMass = false;
    float linearDamping = 0, angularDamping = 0;
    Vec2 velocity;
    Node* node = nullptr;

    void enter(b2World& world);
    void leave();
    b2Body* getBody() const { return body_; }
    float getMass() const;
    void applySettings();
    // The body takes the node's place, the node the body's.
    void followNode();
    void carryNode();

    struct Pose {
        Vec2 center; // world points
        float angle = 0;
        Vec2 scale{1, 1};
    };
    Pose getNodePose() const;

private:
    void buildShape();

    b2Body* body_ = nullptr;
    Vec2 builtScale_;
};

} // namespace engine
