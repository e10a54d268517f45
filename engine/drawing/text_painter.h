#pragma once

#include <vector>

#include "engine/drawing/font.h"
#include "engine/drawing/renderer.h"

namespace engine
{

// Draws the glyphs of one label, as sharp as the screen allows: at their true pixel
// size and on whole pixels while the label stands still. While it grows or shrinks
// they come from a few steps of size, so that not every frame needs new ones.
class TextPainter
{
public:
    // How a label was last drawn, and what has changed since the frame before
    struct Trace {
        float pixelsPerEm = 0;
        Vec2 place;
        unsigned frame = 0; // which may draw it more than once
        bool grows = false, moves = false;
    };
    TextPainter(Renderer& renderer, const Affine& toWorld, float size, Trace& trace);
    ~TextPainter();

    void setOutline(float width) { outline_ = width; }
    // `scale` acts about `center`.
    void draw(const Font& font, unsigned glyph, Vec2 origin, Color color, float scale = 1, Vec2 center = {});

private:
    void flush();

    Renderer& renderer_;
    Affine toWorld_;
    std::vector<Vertex>& vertices_;
    const Texture* texture_ = nullptr;
    float pixelsPerEm_, pixelsPerPoint_; // of the glyphs' pictures
    float outline_ = 0;
    Affine toPixels_;
    bool sharp_;
};

} // namespace engine
