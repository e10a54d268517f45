#include "gamekit/input/sketch_page.h"

#include <algorithm>

using namespace engine;

// How far apart their middles are, measured by the size of either box.
static float getSquaredDistance(const Rect& a, const Rect& b)
{
    constexpr float kLineWidth = 68; // with some room
    // A 7's stem begins far from the middle of its hat, which may float above it.
    constexpr float kFloating = 140, kBelow = 0.1f;
    auto measure = [&](const Rect& box) {
        float x = (a.midX() - b.midX()) * 2 / (box.size.width + kLineWidth);
        float y = (a.midY() - b.midY()) * 2 / (box.size.height + kLineWidth);
        return x * x + y * y;
    };
    Rect around(b.minX(), b.minY() - kFloating, b.size.width, b.size.height + 2 * kFloating);
    return std::min(measure(a), measure(b)) * (a.intersects(around) ? kBelow : 1);
}

void SketchPage::add(const Stroke& stroke)
{
    constexpr float kFarthest = 4.2f;
    Rect box = getBounds({&stroke, 1});
    SketchGlyph* nearest = nullptr;
    float distance = kFarthest;
    for (SketchGlyph& glyph : glyphs)
        if (float d = getSquaredDistance(glyph.getBoundingBox(), box); d < distance) {
            nearest = &glyph;
            distance = d;
        }
    if (nearest) return nearest->strokes.push_back(stroke);

    auto next = std::ranges::find_if(
        glyphs, [&](const SketchGlyph& glyph) { return box.midX() < glyph.getBoundingBox().midX(); });
    glyphs.insert(next, {{stroke}});
}

void SketchPage::removeSpecks()
{
    constexpr float kSmallest = 0.22f; // part of a digit, beside the largest stroke
    auto getExtent = [](const Stroke& stroke) {
        Size size = getBounds({&stroke, 1}).size;
        return std::max(size.width, size.height);
    };
    float largest = 0;
    for (const SketchGlyph& glyph : glyphs)
        for (const Stroke& stroke : glyph.strokes) largest = std::max(largest, getExtent(stroke));
    for (SketchGlyph& glyph : glyphs)
        std::erase_if(glyph.strokes, [&](const Stroke& stroke) { return getExtent(stroke) < kSmallest * largest; });
    std::erase_if(glyphs, [](const SketchGlyph& glyph) { return glyph.strokes.empty(); });
}
