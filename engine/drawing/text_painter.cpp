#include "engine/drawing/text_painter.h"

#include <algorithm>
#include <cmath>

#include "engine/drawing/glyph_atlas.h"
#include "engine/scene/director.h"

namespace engine
{

namespace
{
constexpr float kMostPixels = 600; // larger glyphs are stretched
constexpr float kStep = 1.2f;

std::vector<Vertex>& emptyVertices()
{
    static std::vector<Vertex> vertices;
    vertices.clear();
    return vertices;
}

float nextStep(float pixels)
{
    return std::pow(kStep, std::ceil(std::log(std::max(pixels, 1.f)) / std::log(kStep)));
}
} // namespace

TextPainter::TextPainter(Renderer& renderer, const Affine& toWorld, float size, Trace& trace)
    : renderer_(renderer), toWorld_(toWorld), vertices_(emptyVertices())
{
    float screen = renderer.getPixelsPerPoint();
    float zoom = std::max(std::hypot(toWorld.a, toWorld.b), std::hypot(toWorld.c, toWorld.d)) * screen;
    Vec2 place(toWorld.tx, toWorld.ty);
    if (unsigned frame = Director::getInstance()->getFrameNumber(); frame != trace.frame) {
        bool isNew = trace.pixelsPerEm == 0;
        trace = {.pixelsPerEm = size * zoom,
                 .place = place,
                 .frame = frame,
                 .grows = !isNew && std::abs(trace.pixelsPerEm - size * zoom) > 0.02f,
                 .moves = !isNew && trace.place != place};
    }

    pixelsPerEm_ = std::min(trace.grows ? nextStep(size * zoom) : size * zoom, kMostPixels);
    pixelsPerPoint_ = pixelsPerEm_ / size;
    bool upright = toWorld.b == 0 && toWorld.c == 0 && toWorld.a > 0 && std::abs(toWorld.a - toWorld.d) < 1e-4f;
    sharp_ = upright && !trace.grows && !trace.moves && pixelsPerEm_ < kMostPixels;
    toPixels_ = Affine::scaling(screen, screen) * toWorld;
    if (sharp_) toWorld_ = Affine::scaling(1 / screen, 1 / screen);
}

TextPainter::~TextPainter()
{
    flush();
}

void TextPainter::draw(const Font& font, unsigned glyph, Vec2 origin, Color color, float scale, Vec2 center)
{
    const auto& piece = GlyphAtlas::getInstance()->get(font, glyph, pixelsPerEm_, outline_ * pixelsPerPoint_);
    if (!piece.texture) return;
    if (piece.colored) color = Color::white.withAlpha(color.a);
    if (piece.texture != texture_) flush();
    texture_ = piece.texture;

    Vec2 corner(float(piece.left), float(piece.bottom));
    Size size(float(piece.width), float(piece.height));
    if (sharp_) {
        Vec2 pixel = toPixels_ * origin;
        corner += Vec2(std::round(pixel.x), std::round(pixel.y));
        center = toPixels_ * center;
    } else {
        corner = origin + corner / pixelsPerPoint_;
        size = size / pixelsPerPoint_;
    }
    if (scale != 1) {
        corner = center + (corner - center) * scale;
        size = size * scale;
    }
    Vertex v = Vertex::at(corner.x, corner.y, piece.u0, piece.v1, color);
    vertices_.push_back(v);
    v.x += size.width;
    v.u = piece.u1;
    vertices_.push_back(v);
    v.y += size.height;
    v.v = piece.v0;
    vertices_.push_back(v);
    v.x = corner.x;
    v.u = piece.u0;
    vertices_.push_back(v);
}

void TextPainter::flush()
{
    if (!vertices_.empty()) renderer_.quads(vertices_, toWorld_, texture_);
    vertices_.clear();
}

} // namespace engine
