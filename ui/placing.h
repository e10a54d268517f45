#pragma once

#include "engine/scene/node.h"

namespace anchor
{
inline constexpr engine::Vec2 topLeft{0, 1}, top{0.5f, 1}, topRight{1, 1};
inline constexpr engine::Vec2 left{0, 0.5f}, middle{0.5f, 0.5f}, right{1, 0.5f};
inline constexpr engine::Vec2 bottomLeft{0, 0}, bottom{0.5f, 0}, bottomRight{1, 0};
} // namespace anchor

// Adds a node with that point of it at the position.
template <class T>
T* addAt(engine::Node* parent, T* node, engine::Vec2 anchorPoint, engine::Vec2 position)
{
    node->setAnchorPoint(anchorPoint);
    node->setPosition(position);
    parent->addChild(node);
    return node;
}
