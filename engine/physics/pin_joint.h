#pragma once

#include "engine/base/geometry.h"

namespace engine
{

class RigidBody;

// Holds one point of two bodies together, as hard as its force allows.
class PinJoint
{
public:
    PinJoint(const RigidBody& a, const RigidBody& b, Vec2 worldPoint, float maximumForce);

    void pull(const RigidBody& a, const RigidBody& b, float seconds) const;

private:
    Vec2 pointA_, pointB_; // in the bodies' own frames
    float maximumForce_;
};

} // namespace engine
