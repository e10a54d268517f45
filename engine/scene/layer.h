#pragma once

#include "engine/scene/node.h"

namespace engine
{

// As large as the window. Its bottom-left corner sits at its position until an
// anchor is set.
class Layer : public Node
{
public:
    static Layer* create();
    bool init() override;

    void setAnchorPoint(Vec2 anchor) override;

    // Only remembered: the layer's own handlers read it.
    void setTouchEnabled(bool enabled) { touchEnabled_ = enabled; }
    bool isTouchEnabled() const { return touchEnabled_; }

    Layer();

private:
    bool touchEnabled_ = false;
};

// A filled rectangle, by default over the whole window.
class ColorLayer : public Layer
{
public:
    static ColorLayer* create(Color color);
    static ColorLayer* create(Color color, Size size);
    bool init(Color color, Size size);

    void draw(Renderer& renderer, const Affine& nodeToWorld) override;
};

} // namespace engine
