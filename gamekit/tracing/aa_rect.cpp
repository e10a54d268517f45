/*
 * Overlaps rectangles by their true edges, so sizes of either sign work, and writes them as text.
 */
#include "gamekit/tracing/aa_rect.h"

#include "foundation/repr.h"

namespace HalvoGameCommon
{

AARect AARect::intersection(const AARect& other) const
{
    float left = std::max(minX(), other.minX()), right = std::min(maxX(), other.maxX());
    float bottom = std::max(minY(), other.minY()), top = std::min(maxY(), other.maxY());
    // Rectangles that only share an edge don't overlap.
    if (left >= right || bottom >= top) return {};
    return {left, bottom, right - left, top - bottom};
}

std::string repr(const AARect& rect)
{
    return "AARect(origin: " + veskschool::repr(rect.origin) + ", size: " + veskschool::repr(rect.size) + ")";
}

} // namespace HalvoGameCommon
