/*
 * Sizes a node to the window when it is created and, for the colored kind, fills its rectangle
 * with one color.
 */
#include "engine/scene/layer.h"

#include "engine/drawing/renderer.h"
#include "engine/scene/director.h"

namespace engine
{

Layer* Layer::create()
{
    return make<Layer>();
}

Layer::Layer()
{
    // The position places the corner, while scaling and rotation still go around the center given
    // by the anchor.
    ignoreAnchor_ = true;
    anchor_ = {0.5f, 0.5f};
}

bool Layer::init()
{
    setContentSize(Director::getInstance()->getWinSize());
    return true;
}

void Layer::setAnchorPoint(Vec2 anchor)
{
    ignoreAnchor_ = false;
    Node::setAnchorPoint(anchor);
}

ColorLayer* ColorLayer::create(Color color)
{
    return create(color, Director::getInstance()->getWinSize());
}

ColorLayer* ColorLayer::create(Color color, Size size)
{
    return make<ColorLayer>(color, size);
}

bool ColorLayer::init(Color color, Size size)
{
    if (!Layer::init()) return false;
    // Replaces the window size just set by Layer::init.
    setContentSize(size);
    setColor(color);
    // The alpha has to go into the opacity, because getShownColor puts the opacity in its place.
    setOpacity(color.a);
    return true;
}

void ColorLayer::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    auto [w, h] = getContentSize();
    Color color = getShownColor();
    Vertex corners[] = {Vertex::at(0, 0, 0, 0, color), Vertex::at(w, 0, 0, 0, color), Vertex::at(w, h, 0, 0, color),
                        Vertex::at(0, h, 0, 0, color)};
    renderer.quads(corners, nodeToWorld, nullptr);
}

} // namespace engine
