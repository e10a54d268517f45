#pragma once

#include <string>

#include "engine/engine.h"
#include "ui/text/vesk_label_v2.h"

// What the cards and pages of the collection are laid out with.
namespace Monster
{

inline constexpr Size kCardSize{340, 548};
inline constexpr Vec2 kCenter{0.5f, 0.5f}, kLeftMiddle{0, 0.5f}, kRightMiddle{1, 0.5f};

template <class T>
T* put(T* node, Node* parent, Vec2 position, Vec2 anchor = kCenter, int z = 0)
{
    node->setAnchorPoint(anchor);
    node->setPosition(position);
    parent->addChild(node, z);
    return node;
}

inline Vec2 getMiddle(const Node* node)
{
    return {node->getContentSize().width / 2, node->getContentSize().height / 2};
}

// In the main font; shrunk to the width, if there is one.
VeskLabelV2::Property getStyle(float fontSize, Color color, float width = 0);
VeskLabelV2* createLabel(const std::string& text, const VeskLabelV2::Property& style);

} // namespace Monster
