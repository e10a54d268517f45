/*
 * Clips children while they are drawn, by a stencil node or by a rectangle. visit() works out the
 * node's transform with beginVisit(), sets the clip on the renderer, visits the children and takes
 * the clip off again. A stencil without a parent gets onEnter(), onExit() and cleanup() from the
 * clipping node, as no tree passes them on.
 */
#include "engine/drawing/clipping_node.h"

#include "engine/drawing/renderer.h"

namespace engine
{

ClippingNode* ClippingNode::create(Node* stencil)
{
    auto* node = make<ClippingNode>();
    node->setStencil(stencil);
    return node;
}

// A stencil that hangs in the tree as well is entered and left there.
bool ClippingNode::ownsStencil() const
{
    return stencil_ && !stencil_->getParent();
}

void ClippingNode::setStencil(Node* stencil)
{
    if (stencil == stencil_) return;
    // The old stencil must leave before the assignment, which may drop the last reference to it.
    if (isRunning() && ownsStencil()) stencil_->onExit();
    stencil_ = stencil;
    if (isRunning() && ownsStencil()) stencil_->onEnter();
}

void ClippingNode::onEnter()
{
    Node::onEnter();
    if (ownsStencil()) stencil_->onEnter();
}

void ClippingNode::onExit()
{
    if (ownsStencil()) stencil_->onExit();
    Node::onExit();
}

void ClippingNode::cleanup()
{
    if (ownsStencil()) stencil_->cleanup();
    Node::cleanup();
}

void ClippingNode::visit(Renderer& renderer, const Affine& parentToWorld)
{
    if (!stencil_) return Node::visit(renderer, parentToWorld);
    Affine toWorld;
    // Leaving here, before beginStencil(), keeps the begin and end calls paired.
    if (!beginVisit(renderer, parentToWorld, toWorld)) return;
    renderer.beginStencil(threshold_, inverted_);
    stencil_->visit(renderer, toWorld);
    renderer.useStencil();
    for (auto& child : getChildren()) child->visit(renderer, toWorld);
    renderer.endStencil();
}

ClippingRectangleNode* ClippingRectangleNode::create(const Rect& region)
{
    auto* node = make<ClippingRectangleNode>();
    node->setClippingRegion(region);
    return node;
}

void ClippingRectangleNode::visit(Renderer& renderer, const Affine& parentToWorld)
{
    Affine toWorld;
    if (!beginVisit(renderer, parentToWorld, toWorld)) return;
    renderer.pushClipRect(region_, toWorld);
    for (auto& child : getChildren()) child->visit(renderer, toWorld);
    renderer.popClipRect();
}

} // namespace engine
