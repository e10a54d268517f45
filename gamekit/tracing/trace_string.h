/*
 * Keeps glyphs with one offset each and hands out their boxes as moved into the row. Appending or
 * changing glyphSpacing leaves offsets and boxes as they were, so refreshBoundingBox has to run
 * afterwards.
 */
#pragma once

#include "gamekit/tracing/trace_glyph.h"

namespace HalvoGameCommon
{

// Glyphs in a row.
class TraceString
{
public:
    // Negative, so neighbouring frames overlap.
    float glyphSpacing = -100; // between their frames

    void appendGlyph(TraceGlyph glyph) { glyphs_.push_back(std::move(glyph)); }
    size_t size() const { return glyphs_.size(); }
    const TraceGlyph& at(size_t i) const { return glyphs_.at(i); }
    auto begin() const { return glyphs_.begin(); }
    auto end() const { return glyphs_.end(); }

    // Lays the glyphs out; what follows holds from then on.
    void refreshBoundingBox();
    const AARect& tightBoundingBox() const { return tight_; }
    const AARect& roughBoundingBox() const { return rough_; }
    // Throws std::out_of_range for a glyph appended since the last refresh.
    Vec2 offsetForGlyphAt(size_t i) const { return offsets_.at(i); }
    AARect tightBoundingBoxForGlyphAt(size_t i) const { return at(i).tightBoundingBox().movedBy(offsets_.at(i)); }
    AARect roughBoundingBoxForGlyphAt(size_t i) const { return at(i).roughBoundingBox().movedBy(offsets_.at(i)); }

private:
    std::vector<TraceGlyph> glyphs_;
    std::vector<Vec2> offsets_;
    AARect tight_, rough_;
};

} // namespace HalvoGameCommon
