#pragma once

#include "engine/drawing/render_texture.h"
#include "engine/scene/node.h"

namespace engine
{

// A sheet of paper: its children. Once turned it is gone from sight.
class PageNode : public Node
{
public:
    static PageNode* create();

    // Over to the left, from the lower right corner. What it shows stands still from then on.
    void turn(float duration);

    void update(float seconds) override;
    void visit(Renderer& renderer, const Affine& parentToWorld) override;

private:
    void copySheet(Renderer& renderer, const Affine& toWorld);
    void drawCurled(Renderer& renderer) const;

    float duration_ = 0, elapsed_ = 0;
    Ref<RenderTexture> copy_; // the whole window, clear around the sheet
    Rect sheet_;              // in the world
};

} // namespace engine
