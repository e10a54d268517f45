#pragma once

#include "engine/scene/node.h"

namespace engine
{

// Its children show only where the stencil draws, or where it doesn't.
class ClippingNode : public Node
{
public:
    static ClippingNode* create(Node* stencil = nullptr);

    // Placed in the clipping node's own space; need not be on the stage. None: no clipping.
    void setStencil(Node* stencil);
    Node* getStencil() const { return stencil_; }
    // Only pixels of a higher alpha count; below 0 the stencil's whole quads do.
    void setAlphaThreshold(float threshold) { threshold_ = threshold; }
    void setInverted(bool inverted) { inverted_ = inverted; }
    bool isInverted() const { return inverted_; }

    void onEnter() override;
    void onExit() override;
    void cleanup() override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;

private:
    bool ownsStencil() const;

    Ref<Node> stencil_;
    float threshold_ = -1;
    bool inverted_ = false;
};

// Shows its children only inside a rectangle of its own space.
class ClippingRectangleNode : public Node
{
public:
    static ClippingRectangleNode* create(const Rect& region = {});

    void setClippingRegion(const Rect& region) { region_ = region; }
    const Rect& getClippingRegion() const { return region_; }

    void visit(Renderer& renderer, const Affine& parentToWorld) override;

private:
    Rect region_;
};

} // namespace engine
