#pragma once

#include <vector>

#include "engine/handwriting/stroke_shape.h"

// Strokes that touch or nearly do, so they may be one digit or a few.
struct SketchGlyph {
    std::vector<engine::Stroke> strokes;

    engine::Rect getBoundingBox() const { return engine::getBounds(strokes); }
};

// What is written on a handwriting pad, from left to right.
struct SketchPage {
    std::vector<SketchGlyph> glyphs;

    void add(const engine::Stroke& stroke); // not an empty one
    void clear() { glyphs.clear(); }
    void removeSpecks(); // that a resting hand leaves beside the digits
};
