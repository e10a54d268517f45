/*
 * Sets the glyphs side by side and gathers the boxes around them.
 */
#include "gamekit/tracing/trace_string.h"

namespace HalvoGameCommon
{

void TraceString::refreshBoundingBox()
{
    offsets_.clear();
    tight_ = rough_ = {};
    if (glyphs_.empty()) return;
    offsets_.emplace_back();
    tight_ = at(0).tightBoundingBox();
    rough_ = at(0).roughBoundingBox();
    for (size_t i = 1; i < size(); ++i) {
        float left = roughBoundingBoxForGlyphAt(i - 1).maxX() + glyphSpacing;
        // Needs the offset of glyph i - 1 already stored. A right edge of 300, a spacing of -100
        // and a minX of 20 give 180.
        offsets_.emplace_back(left - at(i).roughBoundingBox().minX(), 0);
        tight_ = tight_.union_(tightBoundingBoxForGlyphAt(i));
        rough_ = rough_.union_(roughBoundingBoxForGlyphAt(i));
    }
}

} // namespace HalvoGameCommon
