#include "engine/physics/pin_joint.h"

#include <box2d/box2d.h>

#include "engine/physics/rigid_body.h"

namespace engine
{

static Vec2 toBodyFrame(const RigidBody& body, Vec2 worldPoint)
{
    auto pose = body.getNodePose();
    b2Vec2 point = b2MulT(b2Rot(pose.angle), toUnits(worldPoint - pose.center));
    return toPoints(point);
}

PinJoint::PinJoint(const RigidBody& a, const RigidBody& b, Vec2 worldPoint, float maximumForce)
    : pointA_(toBodyFrame(a, worldPoint)), pointB_(toBodyFrame(b, worldPoint)), maximumForce_(maximumForce)
{
}

// How a push at `arm` from its centre moves that very point of a body.
static b2Mat22 getResponse(const b2Body& body, b2Vec2 arm)
{
    if (body.GetType() != b2_dynamicBody) return {0, 0, 0, 0};
    float turn = body.GetInertia() - body.GetMass() * body.GetLocalCenter().LengthSquared();
    float inverseMass = 1 / body.GetMass(), inverseTurn = turn > 0 && !body.IsFixedRotation() ? 1 / turn : 0;
    return {inverseMass + inverseTurn * arm.y * arm.y, -inverseTurn * arm.x * arm.y, -inverseTurn * arm.x * arm.y,
            inverseMass + inverseTurn * arm.x * arm.x};
}

void PinJoint::pull(const RigidBody& a, const RigidBody& b, float seconds) const
{
    // The gap closes by this part of itself a simulated second.
    constexpr float kStiffness = 6;

    b2Body &bodyA = *a.getBody(), &bodyB = *b.getBody();
    b2Vec2 atA = bodyA.GetWorldPoint(toUnits(pointA_)), atB = bodyB.GetWorldPoint(toUnits(pointB_));
    b2Mat22 response =
        getResponse(bodyA, atA - bodyA.GetWorldCenter()) + getResponse(bodyB, atB - bodyB.GetWorldCenter());
    b2Vec2 speed = bodyB.GetLinearVelocityFromWorldPoint(atB) - bodyA.GetLinearVelocityFromWorldPoint(atA);
    b2Vec2 impulse = response.Solve(-kStiffness * (atB - atA) - speed);

    float most = maximumForce_ / std::pow(kPointsPerUnit, 3.f) * seconds;
    if (impulse.Length() > most) impulse *= most / impulse.Length();
    bodyB.ApplyLinearImpulse(impulse, atB, true);
    bodyA.ApplyLinearImpulse(-impulse, atA, true);
}

} // namespace engine
