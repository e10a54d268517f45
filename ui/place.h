#pragma once

#include "engine/engine.h"

namespace anchor
{
inline constexpr Vec2 topLeft{0, 1}, top{0.5f, 1}, topRight{1, 1};
inline constexpr Vec2 left{0, 0.5f}, middle{0.5f, 0.5f}, right{1, 0.5f};
inline constexpr Vec2 bottomLeft{0, 0}, bottom{0.5f, 0}, bottomRight{1, 0};
} // namespace anchor

// Adds the child so that this point of it lies at the position.
template <class T>
T* place(Node* parent, T* child, Vec2 position, Vec2 point = anchor::middle, int z = 0)
{
    child->setAnchorPoint(point);
    child->setPosition(position);
    parent->addChild(child, z);
    return child;
}

// In the node's own coordinates.
inline Vec2 getMiddle(const Node* node)
{
    return Vec2(node->getContentSize()) / 2;
}

// A scene of that name with nothing but the layer.
inline Scene* createSceneWith(Node* layer, const std::string& name)
{
    Scene* scene = Scene::create();
    scene->setName(name);
    scene->addChild(layer, 0, "layer");
    return scene;
}
