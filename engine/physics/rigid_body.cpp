#include "engine/physics/rigid_body.h"

#include <array>

#include <box2d/box2d.h>

#include "engine/scene/node.h"

namespace engine
{

void RigidBody::enter(b2World& world)
{
    if (body_ && body_->GetWorld() == &world) return;
    leave();
    b2BodyDef definition;
    definition.allowSleep = false;
    definition.linearVelocity = toUnits(velocity);
    body_ = world.CreateBody(&definition);
    builtScale_ = {};
    applySettings();
    followNode();
}

void RigidBody::leave()
{
    if (!body_) return;
    body_->GetWorld()->DestroyBody(body_);
    body_ = nullptr;
    velocity = {};
}

float RigidBody::getMass() const
{
    Vec2 scale = node ? getNodePose().scale : Vec2(1, 1);
    float area = size.width * scale.x * size.height * scale.y;
    if (form == Form::circle) area *= kPi / 4;
    return form == Form::edgeBox ? 0 : material.density * area;
}

void RigidBody::applySettings()
{
    if (!body_) return;
    b2BodyType type = !dynamic ? b2_staticBody : infiniteMass ? b2_kinematicBody : b2_dynamicBody;
    if (type != body_->GetType()) {
        body_->SetType(type);
        body_->SetLinearVelocity(toUnits(velocity));
    }
    body_->SetLinearDamping(linearDamping);
    body_->SetAngularDamping(angularDamping);
}

RigidBody::Pose RigidBody::getNodePose() const
{
    Affine toWorld = node->getNodeToWorldTransform();
    return {toWorld * (Vec2(node->getContentSize()) / 2),
            std::atan2(toWorld.b, toWorld.a),
            {std::hypot(toWorld.a, toWorld.b), std::hypot(toWorld.c, toWorld.d)}};
}

void RigidBody::followNode()
{
    Pose pose = getNodePose();
    if (pose.scale.distance(builtScale_) > 1e-4f) {
        builtScale_ = pose.scale;
        buildShape();
    }
    b2Vec2 center = toUnits(pose.center);
    float turned = std::remainder(pose.angle - body_->GetAngle(), 2 * kPi);
    if (b2Distance(center, body_->GetPosition()) > 1e-5f || std::abs(turned) > 1e-4f)
        body_->SetTransform(center, pose.angle);
}

void RigidBody::carryNode()
{
    if (body_->GetType() == b2_staticBody) return;
    Pose before = getNodePose();
    float turned = std::remainder(body_->GetAngle() - before.angle, 2 * kPi);
    if (std::abs(turned) > 1e-4f) node->setRotation(node->getRotation() - degrees(turned));

    Vec2 center = toPoints(body_->GetPosition());
    if (center.distance(before.center) < 1e-3f && std::abs(turned) <= 1e-4f) return;
    Node* parent = node->getParent();
    Vec2 wanted = parent ? parent->convertToNodeSpace(center) : center;
    Vec2 shown = node->getNodeToParentTransform() * (Vec2(node->getContentSize()) / 2);
    node->setPosition(node->getPosition() + wanted - shown);
}

void RigidBody::buildShape()
{
    while (b2Fixture* fixture = body_->GetFixtureList()) body_->DestroyFixture(fixture);
    float width = size.width * builtScale_.x / kPointsPerUnit, height = size.height * builtScale_.y / kPointsPerUnit;
    if (form == Form::none || width < b2_linearSlop || height < b2_linearSlop) return;

    b2FixtureDef definition;
    definition.density = material.density;
    definition.restitution = material.restitution;
    definition.friction = material.friction;
    definition.restitutionThreshold = 0.01f;
    auto add = [&](const b2Shape& shape) {
        definition.shape = &shape;
        body_->CreateFixture(&definition);
    };

    if (form == Form::circle) {
        b2CircleShape circle;
        circle.m_radius = width / 2;
        add(circle);
    } else if (form == Form::box) {
        b2PolygonShape box;
        box.SetAsBox(width / 2, height / 2);
        add(box);
    } else {
        b2Vec2 middle = toUnits({offset.x * builtScale_.x, offset.y * builtScale_.y});
        std::array<b2Vec2, 4> corners{b2Vec2(-width / 2, -height / 2), b2Vec2(width / 2, -height / 2),
                                      b2Vec2(width / 2, height / 2), b2Vec2(-width / 2, height / 2)};
        for (size_t i = 0; i < 4; ++i) {
            b2EdgeShape edge;
            edge.SetTwoSided(middle + corners[i], middle + corners[(i + 1) % 4]);
            edge.m_radius = border * builtScale_.x / kPointsPerUnit;
            add(edge);
        }
    }
}

} // namespace engine
